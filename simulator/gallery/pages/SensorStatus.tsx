/*
 * Shows the sensor badge and the battery indicator. The badge gets no props and follows the store,
 * which the two triggers change; the indicators take fixed levels and states as props and do not
 * depend on it.
 */
import {StyleSheet, View} from 'react-native';
import {BatteryIndicator, Sensor} from '@/components/sensorStatus';
import {SensorState} from '@/hooks/useTavo';
import {useStore} from '@/stores/useStore';
import {Sample} from '../Sample';
import {Trigger} from '../Trigger';

/**
 * undefined stands for a level that is not known. String(level) turns it into the key "undefined",
 * so it needs no special case.
 */
const LEVELS = [undefined, 5, 20, 45, 75, 90, 100];

export default function SensorStatus() {
  // The triggers change the store itself and not a copy in the page, so other readers of that
  // store see the search too.
  const {peripheralStore} = useStore();
  return (
    <>
      <Sample name="Sensor, as the store has it">
        <View style={styles.badge}>
          <Sensor />
        </View>
        <Trigger name="Search" onPress={() => peripheralStore.updateTryingToConnect(true)} />
        <Trigger name="Give up" onPress={() => peripheralStore.updateTryingToConnect(false)} />
      </Sample>
      {[SensorState.CONNECTED, SensorState.CHARGING].map(state => (
        <Sample key={state} name={`BatteryIndicator ${state}: unknown, then from empty to full`}>
          <View style={styles.levels}>
            {LEVELS.map(level => (
              <BatteryIndicator
                currentDeviceBatteryLevel={level}
                key={String(level)}
                sensorState={state}
              />
            ))}
          </View>
        </Sample>
      ))}
    </>
  );
}

const styles = StyleSheet.create({
  badge: {alignSelf: 'flex-start', marginBottom: 12},
  levels: {flexDirection: 'row', flexWrap: 'wrap', gap: 16},
});

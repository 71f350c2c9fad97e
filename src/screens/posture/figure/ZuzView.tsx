import {StyleSheet, View} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {secToMinutes} from '@/device/sensorHelpers';
import type {TavoDeviceSession} from '@/device/TavoDeviceSession';
import {testId, testValue} from '@/utils/testId';
import {FigureRing} from './FigureRing';
import {getRingColor} from './ringColor';
import {ZuzAnimated} from './ZuzAnimated';
import type {ZuzState} from './zuzState';

interface ZuzViewProps {
  postureGoalData: PostureGoalTraining;
  zuzState: ZuzState | undefined;
  session: TavoDeviceSession | undefined;
}

/** The figure inside the ring of today's goal. */
export function ZuzView({
  postureGoalData: {upTimeInSec, goalInMin, firstDailyGoalAchieved},
  zuzState,
  session,
}: ZuzViewProps) {
  const color = getRingColor(zuzState);
  return (
    <View style={styles.view}>
      <FigureRing
        currentValue={secToMinutes(upTimeInSec)}
        fillColor={color}
        targetValue={goalInMin}
      >
        <ZuzAnimated
          firstDailyGoalAchieved={firstDailyGoalAchieved}
          session={session}
          zuzState={zuzState}
        />
      </FigureRing>
      <View {...testId(automationIDs.zuzStatusColor)} {...testValue(color)} style={styles.marker} />
    </View>
  );
}

const styles = StyleSheet.create({
  view: {alignSelf: 'center', marginTop: 8},
  // Test automation reads the ring's colour here.
  marker: {position: 'absolute', right: 0, width: 10, height: 10},
});

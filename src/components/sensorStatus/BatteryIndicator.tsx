import {observer} from 'mobx-react-lite';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {sensorBadges} from '@/components/icons/sensorBadges';
import {automationIDs} from '@/constants/automationIDs';
import {SensorState} from '@/hooks/useTavo';
import {typography} from '@/theme/typography';

/** Up to which percentage a picture holds; first the one without a plug, then the one with. */
const pictures: readonly (readonly [number, Drawing, Drawing])[] = [
  [10, sensorBadges.IconBatteryTenPercent, sensorBadges.IconChargingBatteryTenPercent],
  [20, sensorBadges.IconBatteryTwentyPercent, sensorBadges.IconChargingBatteryTwentyPercent],
  [
    50,
    sensorBadges.IconBatteryTwentyFiftyPercent,
    sensorBadges.IconChargingBatteryTwentyFiftyPercent,
  ],
  [
    80,
    sensorBadges.IconBatteryFiftyEightyPercent,
    sensorBadges.IconChargingBatteryFiftyEightyPercent,
  ],
  [90, sensorBadges.IconBatteryNinetyPercent, sensorBadges.IconChargingBatteryNinetyPercent],
  [
    100,
    sensorBadges.IconBatteryOneHundredPercent,
    sensorBadges.IconChargingBatteryOneHundredPercent,
  ],
];

export function getBatteryPicture(level: number | null | undefined, isCharging: boolean): Drawing {
  const band = level == null ? undefined : pictures.find(([upTo]) => level <= upTo);
  return band?.[isCharging ? 2 : 1] ?? sensorBadges.IconSensorSearching;
}

interface BatteryIndicatorProps {
  sensorState: SensorState;
  /** Percent; nothing while the sensor has not told it. */
  currentDeviceBatteryLevel?: number | null;
  svgTestID?: string;
}

export const BatteryIndicator = observer(function BatteryIndicator({
  sensorState,
  currentDeviceBatteryLevel: level,
  svgTestID,
}: BatteryIndicatorProps) {
  const isCharging = sensorState === SensorState.CHARGING;
  const Picture = getBatteryPicture(level, isCharging);
  return (
    <View style={styles.row}>
      {!!level && !isCharging && (
        <Text
          options={{percent: level}}
          style={typography.caption.DarkSemiBold}
          testID={`${automationIDs.batteryPercentText}_${level}`}
        >
          percent
        </Text>
      )}
      <SvgView svg={<Picture />} testID={svgTestID} />
    </View>
  );
});

const styles = StyleSheet.create({row: {flexDirection: 'row', alignItems: 'center', gap: 4}});

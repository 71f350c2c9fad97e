import {observer} from 'mobx-react-lite';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {sensorBadges} from '@/components/icons/sensorBadges';
import {automationIDs} from '@/constants/automationIDs';
import {SensorState} from '@/hooks/useTavo';
import {useTranslation} from '@/i18n/useTranslation';
import {typography} from '@/theme/typography';

/** A band of battery levels with one picture, named by the percentages in it or by its highest one. */
export enum BatteryLevel {
  TEN,
  TWENTY,
  BETWEEN_TWENTY_AND_FIFTY,
  BETWEEN_FIFTY_AND_EIGHTY,
  NINETY,
  ONE_HUNDRED,
}

/** The highest percentage of each band, from the lowest band on. */
const BANDS: readonly (readonly [number, BatteryLevel])[] = [
  [10, BatteryLevel.TEN],
  [20, BatteryLevel.TWENTY],
  [50, BatteryLevel.BETWEEN_TWENTY_AND_FIFTY],
  [80, BatteryLevel.BETWEEN_FIFTY_AND_EIGHTY],
  [90, BatteryLevel.NINETY],
  [100, BatteryLevel.ONE_HUNDRED],
];

const PICTURES: Record<BatteryLevel, Drawing> = {
  [BatteryLevel.TEN]: sensorBadges.IconBatteryTenPercent,
  [BatteryLevel.TWENTY]: sensorBadges.IconBatteryTwentyPercent,
  [BatteryLevel.BETWEEN_TWENTY_AND_FIFTY]: sensorBadges.IconBatteryTwentyFiftyPercent,
  [BatteryLevel.BETWEEN_FIFTY_AND_EIGHTY]: sensorBadges.IconBatteryFiftyEightyPercent,
  [BatteryLevel.NINETY]: sensorBadges.IconBatteryNinetyPercent,
  [BatteryLevel.ONE_HUNDRED]: sensorBadges.IconBatteryOneHundredPercent,
};
const CHARGING_PICTURES: Record<BatteryLevel, Drawing> = {
  [BatteryLevel.TEN]: sensorBadges.IconChargingBatteryTenPercent,
  [BatteryLevel.TWENTY]: sensorBadges.IconChargingBatteryTwentyPercent,
  [BatteryLevel.BETWEEN_TWENTY_AND_FIFTY]: sensorBadges.IconChargingBatteryTwentyFiftyPercent,
  [BatteryLevel.BETWEEN_FIFTY_AND_EIGHTY]: sensorBadges.IconChargingBatteryFiftyEightyPercent,
  [BatteryLevel.NINETY]: sensorBadges.IconChargingBatteryNinetyPercent,
  [BatteryLevel.ONE_HUNDRED]: sensorBadges.IconChargingBatteryOneHundredPercent,
};

export function getBatteryPicture(level: number | null | undefined, isCharging: boolean): Drawing {
  const [, band] = (level != null && BANDS.find(([highest]) => level <= highest)) || [];
  if (band === undefined) {
    return sensorBadges.IconSensorSearching;
  }
  return (isCharging ? CHARGING_PICTURES : PICTURES)[band];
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
  const {t} = useTranslation();
  const isCharging = sensorState === SensorState.CHARGING;
  const Picture = getBatteryPicture(level, isCharging);
  return (
    <View style={styles.row}>
      {!!level && (
        <Text
          options={{percent: level}}
          style={isCharging ? styles.hidden : typography.caption.DarkSemiBold}
          testID={`${automationIDs.batteryPercentText}_${level}`}
        >
          {isCharging ? 'empty' : 'percent'}
        </Text>
      )}
      <SvgView
        accessible
        accessibilityLabel={t(isCharging ? 'charging_sensor' : 'control_sensorBattery')}
        svg={<Picture />}
        testID={svgTestID}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 4},
  // Only for test automation, which reads the level from its identifier.
  hidden: {height: 1, fontSize: 1, lineHeight: 1},
});

import {sensorBadges} from '@/components/icons/sensorBadges';
import {getBatteryPicture} from './BatteryIndicator';

test.each([
  [null, false, 'IconSensorSearching'],
  [0, false, 'IconBatteryTenPercent'],
  [10, false, 'IconBatteryTenPercent'],
  [11, false, 'IconBatteryTwentyPercent'],
  [55, false, 'IconBatteryFiftyEightyPercent'],
  [95, true, 'IconChargingBatteryOneHundredPercent'],
  [101, false, 'IconSensorSearching'],
] as const)('a battery at %s %% (charging: %s) shows %s', (level, isCharging, picture) => {
  expect(getBatteryPicture(level, isCharging)).toBe(sensorBadges[picture]);
});

/*
 * Shows the shared ComingScreen with a sensor picture and the sensor texts; it holds no state.
 */
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const SensorPlacement = withStores(function SensorPlacement() {
  return (
    <ComingScreen picture={icons.SensorIcon} text="coming_sensor_placement" title="your_sensor" />
  );
});

import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const SensorSettings = withStores(function SensorSettings() {
  return (
    <ComingScreen picture={icons.SensorIcon} text="coming_sensor_settings" title="SensorSettings" />
  );
});

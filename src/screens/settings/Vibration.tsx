import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Vibration = withStores(function Vibration() {
  return <ComingScreen picture={icons.SensorIcon} text="coming_vibration" title="Vibration" />;
});

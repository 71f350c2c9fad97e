import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const MySensor = withStores(function MySensor() {
  return <ComingScreen picture={icons.SensorIcon} text="coming_my_sensor" title="MySensor" />;
});

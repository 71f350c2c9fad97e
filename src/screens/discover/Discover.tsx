import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Discover = withStores(function Discover() {
  return <ComingScreen picture={icons.IconRelaxingCat} text="coming_discover" title="Discover" />;
});

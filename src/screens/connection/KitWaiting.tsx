import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const KitWaiting = withStores(function KitWaiting() {
  return <ComingScreen picture={icons.NoKit} text="coming_kit_waiting" title="no_kit" />;
});

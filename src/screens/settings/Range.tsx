import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Range = withStores(function Range() {
  return <ComingScreen picture={icons.PosturePlaceholder} text="coming_range" title="Range" />;
});

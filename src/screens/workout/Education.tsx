/*
 * Shows the shared ComingScreen for lessons, with a way back; it holds no state or logic.
 */
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Education = withStores(function Education() {
  return (
    <ComingScreen
      hasBack
      picture={icons.PosturePlaceholder}
      text="coming_education"
      title="learning"
    />
  );
});

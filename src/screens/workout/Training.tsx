/*
 * Shows the shared ComingScreen in place of the training itself, without asking for a back control
 * or keeping state.
 */
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Training = withStores(function Training() {
  return (
    <ComingScreen
      picture={icons.BkgFirstEngageNoSensor}
      text="coming_training"
      title="exercises_label"
    />
  );
});

import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Posture = withStores(function Posture() {
  return (
    <ComingScreen
      picture={icons.PosturePlaceholder}
      text="coming_posture"
      title="posture_training"
    />
  );
});

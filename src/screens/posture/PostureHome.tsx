import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {SensorButton} from '@/screens/common/SensorButton';

export const PostureHome = withStores(function PostureHome() {
  return (
    <ComingScreen
      picture={icons.PosturePlaceholder}
      text="coming_posture_home"
      title="training_your_posture"
    >
      <SensorButton />
    </ComingScreen>
  );
});

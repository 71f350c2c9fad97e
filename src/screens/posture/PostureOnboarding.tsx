import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const PostureOnboarding = withStores(function PostureOnboarding() {
  return (
    <ComingScreen
      hasBack
      picture={icons.PostureUnlocked}
      text="coming_posture_onboarding"
      title="welcome_to_posture"
    />
  );
});

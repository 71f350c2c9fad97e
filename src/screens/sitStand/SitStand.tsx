import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const SitStand = withStores(function SitStand() {
  return (
    <ComingScreen
      picture={icons.StandupZuzStandingCircle}
      text="coming_sit_stand"
      title="SitStand"
    />
  );
});

import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Overview = withStores(function Overview() {
  return (
    <ComingScreen
      hasBack
      picture={icons.IconStatsNewBackground}
      text="coming_overview"
      title="weekly_overview"
    />
  );
});

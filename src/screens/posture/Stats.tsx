import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Stats = withStores(function Stats() {
  return (
    <ComingScreen picture={icons.GoalUptimeInfoImage} text="coming_stats" title="stats_title" />
  );
});

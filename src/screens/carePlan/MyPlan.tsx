import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const MyPlan = withStores(function MyPlan() {
  return <ComingScreen hasBack picture={icons.FinishPlan} text="coming_my_plan" title="my_plan" />;
});

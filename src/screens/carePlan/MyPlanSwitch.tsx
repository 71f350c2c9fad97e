import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const MyPlanSwitch = withStores(function MyPlanSwitch() {
  return (
    <ComingScreen
      hasBack
      picture={icons.FinishPlan}
      text="coming_my_plan_switch"
      title="new_plan"
    />
  );
});

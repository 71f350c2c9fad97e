import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const PlanDetails = withStores(function PlanDetails() {
  return (
    <ComingScreen hasBack picture={icons.FinishPlan} text="coming_plan_details" title="care_plan" />
  );
});

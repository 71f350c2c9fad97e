import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const TeloriaReassessmentSameJoint = withStores(function TeloriaReassessmentSameJoint() {
  return (
    <ComingScreen
      hasBack
      picture={icons.Vexa_reassessment_illustration}
      text="coming_teloria_reassessment_same_joint"
      title="vexa_reassessment_sj_title"
    />
  );
});

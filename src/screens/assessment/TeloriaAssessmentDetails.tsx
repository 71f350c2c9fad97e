import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const TeloriaAssessmentDetails = withStores(function TeloriaAssessmentDetails() {
  return (
    <ComingScreen
      hasBack
      picture={icons.Vexa_reassessment_illustration}
      text="coming_teloria_assessment_details"
      title="assessment_summary_title"
    />
  );
});

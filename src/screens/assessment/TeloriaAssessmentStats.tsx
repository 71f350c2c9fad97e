import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const TeloriaAssessmentStats = withStores(function TeloriaAssessmentStats() {
  return (
    <ComingScreen
      picture={icons.Vexa_reassessment_illustration}
      text="coming_teloria_assessment_stats"
      title="my_assessment"
    />
  );
});

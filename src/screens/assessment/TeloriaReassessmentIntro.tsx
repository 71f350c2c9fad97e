import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const TeloriaReassessmentIntro = withStores(function TeloriaReassessmentIntro() {
  return (
    <ComingScreen
      hasBack
      picture={icons.Vexa_reassessment_illustration}
      text="coming_teloria_reassessment_intro"
      title="vexa_reassessment_intro_header"
    />
  );
});

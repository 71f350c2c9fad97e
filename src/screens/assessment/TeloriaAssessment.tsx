import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const TeloriaAssessment = withStores(function TeloriaAssessment() {
  return (
    <ComingScreen
      hasBack
      picture={icons.Vexa_reassessment_illustration}
      text="coming_teloria_assessment"
      title="new_assessment"
    />
  );
});

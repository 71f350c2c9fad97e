import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Conversation = withStores(function Conversation() {
  return (
    <ComingScreen
      picture={icons.IconNoPtAssigned}
      text="coming_conversation"
      title="clinical_coach"
    />
  );
});

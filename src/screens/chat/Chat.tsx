import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Chat = withStores(function Chat() {
  return <ComingScreen picture={icons.IconNoPtAssigned} text="coming_chat" title="Coach" />;
});

import {observer} from 'mobx-react-lite';
import {useStore} from '@/stores/useStore';
import {DFUContainer} from '../DFUContainer';
import {PostureHome} from '../screens';
import {getPostureTabs} from './getPostureTabs';
import {MainTabs} from './MainTabs';

/** The posture program on its own. */
export const PostureSAStackScreen = observer(function PostureSAStackScreen() {
  const {currentDevice} = useStore().peripheralStore;
  return (
    <DFUContainer>
      <MainTabs home={PostureHome} id="SAStack" tabs={getPostureTabs(currentDevice?.info.fw)} />
    </DFUContainer>
  );
});

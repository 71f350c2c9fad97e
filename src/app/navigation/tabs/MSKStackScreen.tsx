import {DFUContainer} from '../DFUContainer';
import {MainTabs} from './MainTabs';
import {useMainStackWrapper} from './useMainStackWrapper';

/** The exercise program. */
export function MSKStackScreen() {
  const hasUnreadMessages = useMainStackWrapper();
  return (
    <DFUContainer>
      <MainTabs
        hasUnreadMessages={hasUnreadMessages}
        id="MSKStack"
        tabs={['Home', 'Coach', 'Discover']}
      />
    </DFUContainer>
  );
}

import {observer} from 'mobx-react-lite';
import {usePostureMigration} from '@/hooks/usePostureMigration';
import {useStore} from '@/stores/useStore';
import {DFUContainer} from '../DFUContainer';
import {MainTabs} from './MainTabs';
import {useMainStackWrapper} from './useMainStackWrapper';

/** Exercises and posture together. */
export const MSKnPostureStackScreen = observer(function MSKnPostureStackScreen() {
  const hasUnreadMessages = useMainStackWrapper();
  const {currentUser} = useStore().userStore;
  const {migratePostureUser} = usePostureMigration();
  return (
    <DFUContainer>
      <MainTabs
        hasUnreadMessages={hasUnreadMessages}
        id="MSKnPostureStack"
        postureOptions={{
          isPostureOnboardingDone: currentUser?.isPostureOnboardingDone,
          isPostureOptInNeeded: currentUser?.isPostureOptInNeeded,
          migratePostureUser,
        }}
        tabs={['Home', 'Posture', 'Coach', 'Discover', 'Stats']}
      />
    </DFUContainer>
  );
});

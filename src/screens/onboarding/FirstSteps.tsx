import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';

/** The placeholder for the onboarding questions. Its button finishes the set-up, as they will. */
export function FirstSteps() {
  const {userStore} = useStore();
  const finish = async () => {
    await userStore.updateUser({isSetupDone: true});
    // Opened by a link after the set-up, this page has to close itself.
    goToHomeTab();
  };
  return (
    <ComingScreen picture={icons.CatSitLookingUpIcon} text="coming_onboarding" title="lets_begin">
      <Button onPress={() => unawaited('The end of the set-up was not saved', finish())}>
        continue
      </Button>
    </ComingScreen>
  );
}

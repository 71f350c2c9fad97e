import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';

/** In place of the questions to new users. Goes on to the app as those will do. */
export function FirstSteps() {
  const {userStore} = useStore();
  const finish = async () => {
    await userStore.updateUser({isSetupDone: true});
    // A link can open the first steps again, when there is nothing left to set up.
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

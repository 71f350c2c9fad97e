import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import {useStore} from '@/stores/useStore';

/** In place of the questions to new users. Goes on to the app as those will do. */
export function FirstSteps() {
  const {userStore} = useStore();
  const finish = () => {
    userStore
      .updateUser({isSetupDone: true})
      // A link can open the first steps again, when there is nothing left to set up.
      .then(() => goToHomeTab())
      .catch(error => console.warn('The end of the set-up was not saved:', error));
  };
  return (
    <ComingScreen picture={icons.CatSitLookingUpIcon} text="coming_onboarding" title="lets_begin">
      <Button onPress={finish}>continue</Button>
    </ComingScreen>
  );
}

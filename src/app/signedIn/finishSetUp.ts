import {session} from '@/services/session';
import type {RootStore} from '@/stores/RootStore';
import {getErrorMessage} from '@/utils/getErrorMessage';

/**
 * Does what was left to do when the app was closed over the results of the first assessment. Only for
 * the start of the app, because it leads to the main tabs, away from results that are on show.
 */
export async function finishSetUp({userStore, carePlanStore}: RootStore): Promise<void> {
  const {isVEXADone, isSetupDone} = userStore.currentUser ?? {};
  if (!isVEXADone || isSetupDone) {
    return;
  }
  const building = carePlanStore
    .triggerCP()
    .catch(error => console.warn(`The plan was not built: ${getErrorMessage(error)}`));
  await session.keep(building);
  await userStore.updateUser({isScreeningDone: true, isSetupDone: true});
}

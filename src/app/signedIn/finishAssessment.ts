import {when} from 'mobx';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import type {RootStore} from '@/stores/RootStore';
import {reportFailure} from '@/utils/reportFailure';

/**
 * Does what was left to do when the app was closed over the results of the first assessment, or when the
 * server could not build the plan after any. Only for the start of the app, because it can lead to the main
 * tabs, away from results that are on show.
 */
export async function finishAssessment({userStore, carePlanStore}: RootStore): Promise<void> {
  // Offline, the set-up would end without a plan.
  await session.keep(when(() => MobileDevice.isConnectedToInternet));
  const {isVEXADone, isSetupDone} = userStore.currentUser ?? {};
  const isSetUpLeft = isVEXADone && !isSetupDone;
  if (isSetUpLeft || (await session.keep(carePlanStore.carePlanRepository.isPlanDue()))) {
    const building = carePlanStore
      .triggerCP()
      .catch(error => reportFailure('Building the plan', error));
    await session.keep(building);
  }
  if (isSetUpLeft) {
    await userStore.updateUser({isScreeningDone: true, isSetupDone: true});
  }
}

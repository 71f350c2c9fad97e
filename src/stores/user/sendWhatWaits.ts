import {reaction} from 'mobx';
import {appState} from '@/platform/appState';
import {ApiService} from '@/services/api/ApiService';
import {CoachNotes} from '@/services/chat/CoachNotes';
import {EventReportingService} from '@/services/eventReporting/EventReportingService';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {combineEnds} from '@/utils/combineEnds';
import {unawaited} from '@/utils/unawaited';
import type {UserRecord} from './UserRecord';

/** What this needs of the user's store. */
interface Sender {
  readonly currentUser: UserRecord | null | undefined;
  readonly isPresent: () => boolean;
  sendChanges(): Promise<void>;
}

/**
 * Offers the server and the chat again what they have not taken, whenever the network or the user returns. Gives
 * back how to stop.
 */
export function sendWhatWaits(userStore: Sender): () => void {
  const send = (): void => {
    if (!MobileDevice.isConnectedToInternet || !userStore.currentUser || !userStore.isPresent()) {
      return;
    }
    const {userId} = userStore.currentUser;
    unawaited('Exchanging the user with the server', userStore.sendChanges());
    void EventReportingService.sendAllEventsToServer();
    if (userId) {
      void CoachNotes.deliver(String(userId));
    }
  };
  return combineEnds(
    reaction(() => MobileDevice.isConnectedToInternet, send),
    appState.subscribe(state => {
      if (state === 'active') {
        send();
        // It notices by itself when the network returns.
        void ApiService.requestRetryService.retryTasks();
      }
    }),
  );
}

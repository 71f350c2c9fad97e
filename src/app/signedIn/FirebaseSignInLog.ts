import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {Logger} from '@/services/logger/Logger';
import {getHashedUserID} from '@/utils/masking';

/** Logs who is signed in to Firebase, the service behind the copy in the cloud. */
export class FirebaseSignInLog {
  private end: (() => void) | undefined;

  /** Can be called again: it replaces the listener, so that each sign-in is logged once. */
  start(): void {
    this.stop();
    this.end = FirebaseAuthService.onAuthStateChanged(user => {
      if (user) {
        Logger.log(
          LogSeverity.INFO,
          LogTag.AUTH,
          QAEvents.AUTH_INIT,
          `Firebase Auth: User state changed - ${getHashedUserID(user.uid)}`,
        );
      }
    });
  }

  stop(): void {
    this.end?.();
    this.end = undefined;
  }
}

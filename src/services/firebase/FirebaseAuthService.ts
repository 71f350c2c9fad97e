import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {type FirebaseUser, firebaseAuth} from '@/platform/firebaseAuth';
import {Logger} from '@/services/logger/Logger';

const log = (severity: LogSeverity, text: string) =>
  Logger.log(severity, LogTag.AUTH, QAEvents.AUTH_INIT, `Firebase Auth: ${text}`);

/**
 * The user's session with Firebase, opened with a token from the backend. No failure reaches the
 * caller as an error: the app works without this session.
 */
export class FirebaseSession {
  async signInWithCustomToken(token: string): Promise<boolean> {
    try {
      const current = this.getCurrentUser();
      if (current) {
        log(
          LogSeverity.INFO,
          `User already authenticated with UID: ${current.uid}, skipping sign in`,
        );
        return true;
      }
      log(LogSeverity.INFO, 'Attempting to sign in with custom token');
      const {uid} = await firebaseAuth.signInWithCustomToken(token);
      log(LogSeverity.INFO, `Successfully signed in user ${uid}`);
      return true;
    } catch (error) {
      log(LogSeverity.ERROR, `Sign in failed - ${error}`);
      return false;
    }
  }

  async signOut(): Promise<boolean> {
    try {
      await firebaseAuth.signOut();
      log(LogSeverity.INFO, 'User signed out successfully');
      return true;
    } catch (error) {
      log(LogSeverity.ERROR, `Sign out failed - ${error}`);
      return false;
    }
  }

  getCurrentUser(): FirebaseUser | null {
    return firebaseAuth.currentUser;
  }

  isAuthenticated(): boolean {
    return this.getCurrentUser() !== null;
  }

  getCurrentUserUid(): string | undefined {
    return this.getCurrentUser()?.uid;
  }

  /** Returns what ends the subscription. */
  onAuthStateChanged(listener: (user: FirebaseUser | null) => void): () => void {
    return firebaseAuth.onAuthStateChanged(listener);
  }

  isFirebaseAuthAvailable(): boolean {
    try {
      // Reading it is what fails in a build without a Firebase project.
      void firebaseAuth.currentUser;
      return true;
    } catch (error) {
      log(LogSeverity.ERROR, `Not available - ${error}`);
      return false;
    }
  }
}

export const FirebaseAuthService = new FirebaseSession();

import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {type FirebaseUser, firebaseAuth} from '@/platform/firebaseAuth';
import {Logger} from '@/services/logger/Logger';
import {getHashedUserID} from '@/utils/masking';
import {Turns} from '@/utils/Turns';
import {readWebToken} from '@/utils/webToken';
import {withTimeout} from '@/utils/withTimeout';

/** How long anybody waits for Firebase, in ms. What takes longer goes on by itself. */
const PATIENCE = 3000;

const log = (severity: LogSeverity, text: string) =>
  Logger.log(severity, LogTag.AUTH, QAEvents.AUTH_INIT, `Firebase Auth: ${text}`);

/**
 * The user's session with Firebase, opened with a token from the backend. No failure reaches the
 * caller as an error: the app works without this session. Signing in and out happen in the order in
 * which they were asked for, so that a slow sign-in can't outlive the sign-out after it.
 */
export class FirebaseSession {
  private readonly changes = new Turns();

  /** Takes the place of anybody else who is signed in. */
  signInWithCustomToken(token: string): Promise<boolean> {
    return this.change('Sign in', async () => {
      const current = this.getCurrentUser();
      if (current?.uid && current.uid === readWebToken(token).uid) {
        const user = getHashedUserID(current.uid);
        log(LogSeverity.INFO, `User already authenticated with UID: ${user}, skipping sign in`);
        return;
      }
      log(LogSeverity.INFO, 'Attempting to sign in with custom token');
      if (current) {
        // If the new sign-in fails, nobody may be left in the documents of the one before.
        await firebaseAuth.signOut();
      }
      const {uid} = await firebaseAuth.signInWithCustomToken(token);
      log(LogSeverity.INFO, `Successfully signed in user ${getHashedUserID(uid)}`);
    });
  }

  signOut(): Promise<boolean> {
    return this.change('Sign out', async () => {
      await firebaseAuth.signOut();
      log(LogSeverity.INFO, 'User signed out successfully');
    });
  }

  getCurrentUser(): FirebaseUser | null {
    try {
      return firebaseAuth.currentUser;
    } catch {
      // This build has no Firebase project.
      return null;
    }
  }

  isAuthenticated(): boolean {
    return this.getCurrentUser() !== null;
  }

  // Public; the app itself doesn't use it.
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

  /** Resolves to whether it worked, as far as that is known in time. */
  private change(name: string, work: () => Promise<void>): Promise<boolean> {
    const result = this.changes.take(work).then(
      () => true,
      error => {
        log(LogSeverity.ERROR, `${name} failed - ${error}`);
        return false;
      },
    );
    return withTimeout(result, PATIENCE, name).catch(() => false);
  }
}

export const FirebaseAuthService = new FirebaseSession();

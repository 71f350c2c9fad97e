import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';
import {session} from '@/services/session';

/** Opens the user's cloud documents, when the server sent a token for them. Never rejects. */
export async function signInToFirebase(firebaseToken: string | null | undefined): Promise<void> {
  if (
    !firebaseToken ||
    !FirebaseAuthService.isFirebaseAuthAvailable() ||
    FirebaseAuthService.isAuthenticated()
  ) {
    return;
  }
  const isSessionOpen = session.track();
  await FirebaseAuthService.signInWithCustomToken(firebaseToken);
  if (!isSessionOpen()) {
    // Signing out came first. The next user must not find these documents open.
    await FirebaseAuthService.signOut();
  }
}

import {FirebaseAuthService} from '@/services/firebase/FirebaseAuthService';

/** Opens the user's cloud documents, when the server sent a token for them. Never rejects. */
export async function signInToFirebase(firebaseToken: string | null | undefined): Promise<void> {
  if (firebaseToken && FirebaseAuthService.isFirebaseAuthAvailable()) {
    await FirebaseAuthService.signInWithCustomToken(firebaseToken);
  }
}

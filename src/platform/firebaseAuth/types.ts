export interface FirebaseUser {
  readonly uid: string;
}

/** Every member fails when the build has no Firebase project. */
export interface FirebaseAuth {
  readonly currentUser: FirebaseUser | null;
  signInWithCustomToken(token: string): Promise<FirebaseUser>;
  signOut(): Promise<void>;
  /** Reports who is signed in, now and after every change. */
  onAuthStateChanged(listener: (user: FirebaseUser | null) => void): () => void;
}

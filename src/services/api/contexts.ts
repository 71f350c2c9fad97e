// What the REST client needs of the floors above it. `RootStore` hands over the stores when it starts, and the
// navigation root its navigation.

export interface UserStoreContext {
  readonly currentUser?: {userId?: string | number | null} | null;
  clearUserdata(): Promise<unknown>;
  logoutUser(): Promise<unknown>;
}

export interface AuthStoreContext {
  /** Observable. False while a start finds out whether somebody is still signed in. */
  readonly isSettled: boolean;
  resetToken(): Promise<unknown>;
  /** Rejects when there is none. */
  renewToken(): Promise<unknown>;
}

export interface PeripheralStoreContext {
  disconnect(): Promise<unknown>;
}

export interface RootStoreContext {
  readonly language?: string;
}

export interface NavigationContainer {
  getRootState(): {readonly routes: readonly {readonly name: string}[]} | undefined;
  navigate(route: string): void;
}

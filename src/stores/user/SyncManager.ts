import {makeAutoObservable} from 'mobx';
import type {UserRecord} from './UserRecord';
import type {UserStore} from './UserStore';

/** Reports the present value of a field that changes too often to be saved each time. */
export type UserConfigSyncCallback = {
  [Key in 'postureSettings' | 'postureGoalTraining']: {id: Key; action: () => UserRecord[Key]};
}['postureSettings' | 'postureGoalTraining'];

export class SyncManager {
  postureCallbacks: UserConfigSyncCallback[] = [];

  constructor(private readonly userStore: UserStore) {
    makeAutoObservable<this, 'userStore'>(this, {userStore: false}, {autoBind: true});
  }

  registerOnUserConfigSync(callback: UserConfigSyncCallback): void {
    this.postureCallbacks.push(callback);
  }

  startBackgroundTimer(): void {}

  getDataFromUserConfig<Key extends keyof UserRecord>(key: Key): UserRecord[Key] | null {
    return this.userStore.currentUser?.[key] ?? null;
  }

  onSyncUserConfig(): void {}
}

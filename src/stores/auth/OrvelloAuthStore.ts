import {action, makeObservable, observable} from 'mobx';
import type {RootStore} from '../RootStore';
import {AuthStore} from './AuthStore';

export class OrvelloAuthStore extends AuthStore {
  constructor(rootStore: RootStore) {
    super(rootStore);
    makeObservable(this, {
      jwt: observable,
      showSplash: observable,
      authType: observable,
      isSkippedPhoneAddition: observable,
      setShowSplash: action,
      resetToken: action,
    });
  }
}

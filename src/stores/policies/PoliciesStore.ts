import type {RootStore} from '../RootStore';

/** The policies that the user has accepted or still has to. */
export class PoliciesStore {
  constructor(readonly rootStore: RootStore) {}
}

import {makeAutoObservable, observableRef} from 'mobx';
import type {RootStore} from '../RootStore';

/** One text of the brand, such as its privacy policy. */
export interface Policy {
  categoryName?: string;
  policySlug?: string;
  policyName?: string;
  /** HTML */
  text?: string;
}

/** A policy that the user has yet to agree to. */
export interface PendingConsentDecision {
  policyId?: string | number;
  policy_id?: string | number;
  flowId?: string | number;
  /** Sent back with the decision as it came. */
  flow?: string;
}

/** The brand's policies, and whether the user still has to agree to some of them. */
export class PoliciesStore {
  policies: Policy[] = [];
  isLoading = false;
  error: string | null = null;
  /** The consent dialog was shown for a request that is not answered yet. */
  consentDialogDisplayed = false;
  lastConsentApiResponse: PendingConsentDecision[] | null = null;

  constructor(readonly rootStore: RootStore) {
    makeAutoObservable(
      this,
      {rootStore: false, policies: observableRef, lastConsentApiResponse: observableRef},
      {autoBind: true},
    );
  }

  /** Never rejects: a failure is in `error`. Asks the server only while there are no policies. */
  async loadPolicies(_brand: string, _locale: string): Promise<void> {}

  /** Never rejects: a failure is in `error`. */
  async forceLoadPolicies(_brand: string, _locale: string): Promise<void> {}

  getPolicyByName(name: string): Policy | undefined {
    return this.policies.find(({categoryName}) => categoryName === name);
  }

  setConsentDialogDisplayed(isDisplayed: boolean): void {
    this.consentDialogDisplayed = isDisplayed;
  }

  setLastConsentApiResponse(answer: PendingConsentDecision[] | null): void {
    this.lastConsentApiResponse = answer;
  }

  clearConsentState(): void {
    this.consentDialogDisplayed = false;
    this.lastConsentApiResponse = null;
  }

  clearError(): void {
    this.error = null;
  }
}

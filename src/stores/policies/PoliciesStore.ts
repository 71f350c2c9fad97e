import {isAxiosError} from 'axios';
import {runInAction} from 'mobx';
import {array, boolean, nullable, object} from 'valibot';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {KINDRA_BRAND} from '@/constants/urls';
import {
  getPolicies,
  type PendingConsentDecision,
  type Policy,
  pendingDecisionShape,
  policyShape,
} from '@/services/api/requests/consent';
import {Logger} from '@/services/logger/Logger';
import {type Navigator, navigateToVelmoWebView} from '@/services/navigation/navigationUtils';
import {session} from '@/services/session';
import {combineEnds} from '@/utils/combineEnds';
import {makeReactive} from '@/utils/makeReactive';
import {restore, storeChanges} from '../persistence';
import {getPolicyPage} from './getPolicyPage';

const STORED_FIELDS = ['policies', 'consentDialogDisplayed', 'lastConsentApiResponse'] as const;
const storedShape = object({
  policies: array(policyShape),
  consentDialogDisplayed: boolean(),
  lastConsentApiResponse: nullable(array(pendingDecisionShape)),
});

/** The brand's policies, and whether the user still has to agree to some of them. */
export class PoliciesStore {
  policies: Policy[] = [];
  isLoading = false;
  error: string | null = null;
  /** The consent dialog was shown for a request that is not answered yet. */
  consentDialogDisplayed = false;
  lastConsentApiResponse: PendingConsentDecision[] | null = null;
  private firstLoad: Promise<void> | undefined;

  constructor() {
    makeReactive(this, {
      untracked: store => [store.firstLoad],
      byReference: store => [store.policies, store.lastConsentApiResponse],
    });
  }

  /** Returns what ends it. */
  start(): () => void {
    return combineEnds(
      session.onEnd(this.clearConsentState),
      storeChanges(this, 'PoliciesStore', STORED_FIELDS),
    );
  }

  async restore(): Promise<void> {
    await restore(this, 'PoliciesStore', STORED_FIELDS, storedShape);
  }

  /**
   * Asks the server only while there are no policies, and once for all who call meanwhile. Never
   * rejects: a failure is in `error`.
   */
  async loadPolicies(brand: string, locale: string): Promise<void> {
    if (this.policies.length > 0) {
      log(`Policies are loaded already: ${this.policies.length}`);
      return;
    }
    this.firstLoad ??= this.load(brand, locale, 2).finally(() => {
      this.firstLoad = undefined;
    });
    await this.firstLoad;
  }

  /** Never rejects: a failure is in `error`. */
  async forceLoadPolicies(brand: string, locale: string): Promise<void> {
    this.policies = [];
    await this.load(brand, locale, 1);
  }

  /** Screens ask for "privacy" and "terms". */
  getPolicyByName(name: string): Policy | undefined {
    const wanted = name.toLowerCase();
    return this.policies.find(
      ({categoryName, policySlug, policyName}) =>
        categoryName?.toLowerCase() === wanted ||
        policySlug?.toLowerCase() === wanted ||
        policyName?.toLowerCase().includes(wanted),
    );
  }

  /** Opens a policy inside of the app: its text, or the brand's page where there is none. */
  showPolicyContent(navigation: Navigator, name: string, title: string): void {
    log(`Policy asked for: ${name}, policies loaded: ${this.policies.length}`);
    const page = getPolicyPage(name, this.getPolicyByName(name));
    if (page) {
      navigateToVelmoWebView(navigation, {...page, title});
    }
  }

  setConsentDialogDisplayed(isDisplayed: boolean): void {
    this.consentDialogDisplayed = isDisplayed;
    log(`Consent dialog shown: ${isDisplayed}`);
  }

  setLastConsentApiResponse(answer: PendingConsentDecision[] | null): void {
    this.lastConsentApiResponse = answer;
    log(`Pending consents: ${JSON.stringify(answer)}`);
  }

  clearConsentState(): void {
    this.consentDialogDisplayed = false;
    this.lastConsentApiResponse = null;
    // A log-out has emptied the storage: a change has all of it stored anew.
    this.policies = [...this.policies];
    log('Consent state cleared');
  }

  // Public; the app itself doesn't use it.
  clearError(): void {
    this.error = null;
  }

  // Public; the app itself doesn't use it.
  /** For a look at what the server sends. */
  async testApiConnection(): Promise<void> {
    await requestPolicies(KINDRA_BRAND, 'en_US');
  }

  private async load(brand: string, locale: string, attempts: number): Promise<void> {
    this.isLoading = true;
    this.error = null;
    try {
      const policies = await requestPolicies(brand, locale, attempts);
      runInAction(() => {
        this.policies = policies;
      });
      log(`Policies loaded: ${policies.length}`);
    } catch (error) {
      runInAction(() => {
        this.error = (error instanceof Error && error.message) || 'Failed to load policies';
      });
    } finally {
      runInAction(() => {
        this.isLoading = false;
      });
    }
  }
}

async function requestPolicies(brand: string, locale: string, attempts = 1): Promise<Policy[]> {
  log(`Loading policies of ${brand} in ${locale}`);
  try {
    const policies = await getPolicies({brand, locale});
    log(`Policies received: ${JSON.stringify(policies)}`);
    return policies;
  } catch (error) {
    logFailure(error);
    if (attempts > 1) {
      return requestPolicies(brand, locale, attempts - 1);
    }
    throw error;
  }
}

const log = (text: string) =>
  Logger.log(LogSeverity.INFO, LogTag.USER, QAEvents.USER_CONFIG_READ, text);

const logFailure = (error: unknown) => {
  const {status, data} = (isAxiosError(error) && error.response) || {};
  const message = error instanceof Error ? error.message : undefined;
  Logger.log(LogSeverity.ERROR, LogTag.USER, QAEvents.USER_CONFIG_READ, {message, status, data});
};

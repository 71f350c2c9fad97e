import {runInAction} from 'mobx';
import {useRef, useState} from 'react';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {VELMO_BRAND} from '@/constants/urls';
import {Analytics} from '@/services/analytics/Analytics';
import {
  getPendingConsentDecisions,
  getPolicies,
  type PendingConsentDecision,
} from '@/services/api/requests/consent';
import {session} from '@/services/session';
import type {PoliciesStore} from '@/stores/policies/PoliciesStore';
import {sleep} from '@/utils/sleep';
import {ConsentDialog, type ConsentDialogNavigation} from './ConsentDialog';

/** ms */
const CHECK_DELAY = 100;

interface ConsentOptions {
  locale?: string;
  /** The user has agreed to everything. */
  onSuccess?: () => void;
  policiesStore: PoliciesStore;
  navigation: ConsentDialogNavigation;
}

/** Asks a signed-in user to agree to policies that have changed. The owner draws `dialog`. */
export function useConsentDialog({
  locale = 'en_US',
  onSuccess,
  policiesStore,
  navigation,
}: ConsentOptions) {
  const [isDialogVisible, setDialogVisible] = useState(false);
  const [pendingConsent, setPendingConsent] = useState<PendingConsentDecision[]>([]);
  const [isLoading, setIsLoading] = useState(false);
  /** Allows one check at a time, and none after the dialog has been shown. */
  const cycle = useRef({isChecking: false, wasShown: false, wasReported: false}).current;

  const remember = (isDisplayed: boolean, answer: PendingConsentDecision[] | null) => {
    policiesStore.setConsentDialogDisplayed(isDisplayed);
    policiesStore.setLastConsentApiResponse(answer);
  };

  const show = (pending: PendingConsentDecision[]) => {
    setPendingConsent(pending);
    setDialogVisible(true);
    cycle.wasShown = true;
  };

  const hide = () => {
    remember(false, null);
    setDialogVisible(false);
    setPendingConsent([]);
  };

  const clearConsentFlags = () => {
    hide();
    cycle.wasShown = false;
    cycle.wasReported = false;
  };

  /** The policies' texts for the dialog's links. Without them the links open the brand's site. */
  const loadPolicies = async () => {
    try {
      const policies = await getPolicies({brand: VELMO_BRAND, locale});
      runInAction(() => {
        policiesStore.policies = policies;
      });
    } catch {}
  };

  const loadPending = async (): Promise<PendingConsentDecision[]> => {
    const pending = await session.keep(getPendingConsentDecisions({locale}));
    await session.keep(loadPolicies());
    return pending;
  };

  /** Shows the dialog again if it was open when the app stopped. */
  const showAgain = async (stored: PendingConsentDecision[]) => {
    show(stored);
    if (policiesStore.policies.length === 0) {
      await loadPolicies();
    }
    const pending = await loadPending();
    if (pending.length > 0) {
      policiesStore.setLastConsentApiResponse(pending);
      setPendingConsent(pending);
    } else {
      hide();
    }
  };

  const check = async () => {
    setIsLoading(true);
    try {
      const pending = await loadPending();
      if (pending.length === 0) {
        hide();
        return;
      }
      remember(true, pending);
      show(pending);
      if (!cycle.wasReported) {
        cycle.wasReported = true;
        void Analytics.sendEvent(AnalyticEvents.popup_shown, {
          screenName: AnalyticScreens.Home,
          popupType: 'consent_dialog',
          policiesCount: pending.length,
        });
      }
    } catch {
      setPendingConsent([]);
      policiesStore.setLastConsentApiResponse(null);
    } finally {
      setIsLoading(false);
    }
  };

  const checkPendingConsent = async (): Promise<void> => {
    if (isDialogVisible || cycle.wasShown || cycle.isChecking) {
      return;
    }
    cycle.isChecking = true;
    await sleep(CHECK_DELAY);
    const {consentDialogDisplayed, lastConsentApiResponse} = policiesStore;
    if (consentDialogDisplayed && lastConsentApiResponse?.length) {
      // Without an answer the dialog keeps its stored state.
      await showAgain(lastConsentApiResponse).catch(() => {});
    } else {
      await check();
    }
    cycle.isChecking = false;
  };

  const dialog = (
    <ConsentDialog
      isVisible={isDialogVisible}
      locale={locale}
      navigation={navigation}
      onClose={() => setDialogVisible(false)}
      onReopenDialog={() => setDialogVisible(true)}
      onSuccess={() => {
        clearConsentFlags();
        onSuccess?.();
      }}
      pendingConsent={pendingConsent}
      policiesStore={policiesStore}
    />
  );

  return {
    checkPendingConsent,
    clearConsentFlags,
    dialog,
    hasPendingConsent: pendingConsent.length > 0,
    isDialogVisible,
    isLoading,
    setDialogVisible,
  };
}

/*
 * Starts the consent check as soon as its conditions hold together, and hands the dialog to the
 * calling page to draw. The conditions are joined into one boolean on which the effect depends, so
 * it doesn't matter which of them comes true last.
 */
import {
  type NavigationProp,
  type ParamListBase,
  useIsFocused,
  useNavigation,
} from '@react-navigation/native';
import {type ReactElement, useEffect, useEffectEvent, useRef} from 'react';
import {IS_KINDRA} from '@/constants/appConstants';
import {KINDRA_BRAND} from '@/constants/urls';
import {useConsentDialog} from '@/screens/auth/consent/useConsentDialog';
import {MobileDevice} from '@/services/phone/MobileDevice';
import type {RootStore} from '@/stores/RootStore';

/**
 * Checks once whether the user still has to agree to policies. The page observes the stores and draws
 * the dialog.
 */
export function useConsentCheck({authStore, policiesStore, language}: RootStore): ReactElement {
  const {dialog, checkPendingConsent} = useConsentDialog({
    locale: language,
    onSuccess: () => void policiesStore.forceLoadPolicies(KINDRA_BRAND, language),
    policiesStore,
    navigation: useNavigation<NavigationProp<ParamListBase>>(),
  });
  const isFocused = useIsFocused();
  const canCheck =
    IS_KINDRA && Boolean(authStore.jwt) && isFocused && MobileDevice.isConnectedToInternet;
  // A ref, since changing it needs no new render. It lasts as long as the page is mounted.
  const wasChecked = useRef(false);

  // Lets the effect call the newest function without depending on it.
  const check = useEffectEvent(checkPendingConsent);
  useEffect(() => {
    if (canCheck && !wasChecked.current) {
      // Set before the call, so a check that fails isn't repeated when the focus or the network
      // returns.
      wasChecked.current = true;
      void check();
    }
  }, [canCheck]);

  return dialog;
}

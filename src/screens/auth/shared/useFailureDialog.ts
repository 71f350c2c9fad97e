import {useRef} from 'react';
import {useSomethingWentWrongDialog} from '@/components/dialogs/useSomethingWentWrongDialog';
import {useAuthNavigation} from './authNavigation';

/** For failures that have no dialog of their own. The page draws `failureDialog`. */
export function useFailureDialog() {
  const navigation = useAuthNavigation();
  const tryAgain = useRef<() => void>(undefined);
  const {dialog, toggleModal} = useSomethingWentWrongDialog(() => tryAgain.current?.());

  const showFailure = (onTryAgain?: () => void) => {
    tryAgain.current = onTryAgain;
    if (navigation.isFocused()) {
      toggleModal(true);
    } else if (onTryAgain) {
      // Without a network the app has opened a page above this one that says so. Nothing on this
      // page repeats what has failed, so the dialog comes once that page has gone.
      const stopWaiting = navigation.addListener('focus', () => {
        stopWaiting();
        toggleModal(true);
      });
    }
  };
  return {failureDialog: dialog, showFailure};
}

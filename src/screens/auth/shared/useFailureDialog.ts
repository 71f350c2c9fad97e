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
    // Without a network the app has opened a page above this one that says so. The dialog then only
    // matters for its button: it waits until that page has gone.
    if (navigation.isFocused() || onTryAgain) {
      toggleModal(true);
    }
  };
  return {failureDialog: dialog, showFailure};
}

import {useRef} from 'react';
import {useSomethingWentWrongDialog} from '@/components/dialogs/useSomethingWentWrongDialog';
import {useAuthNavigation} from './authNavigation';

/** "Something went wrong", for all failures without their own dialog. The page draws `failureDialog`. */
export function useFailureDialog() {
  const navigation = useAuthNavigation();
  const tryAgain = useRef<() => void>(undefined);
  const {dialog, toggleModal} = useSomethingWentWrongDialog(() => tryAgain.current?.());

  const showFailure = (onTryAgain?: () => void) => {
    tryAgain.current = onTryAgain;
    // Without a network the no-internet page already covers this one. The dialog then only shows if
    // there is something to try again, after that page has closed.
    if (navigation.isFocused() || onTryAgain) {
      toggleModal(true);
    }
  };
  return {failureDialog: dialog, showFailure};
}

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
    // Without a network the app has opened a page above this one that says so.
    toggleModal(navigation.isFocused());
  };
  return {failureDialog: dialog, showFailure};
}

import {useSomethingWentWrongDialog} from '@/components/dialogs/useSomethingWentWrongDialog';
import {useAuthNavigation} from './authNavigation';

/** For failures that have no dialog of their own. The page draws `failureDialog`. */
export function useFailureDialog() {
  const navigation = useAuthNavigation();
  const {dialog, toggleModal} = useSomethingWentWrongDialog();
  return {
    failureDialog: dialog,
    // Without a network the app has opened a page above this one that says so.
    showFailure: () => toggleModal(navigation.isFocused()),
  };
}

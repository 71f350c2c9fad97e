import {NavigationContainerRefContext} from '@react-navigation/native';
import {useContext} from 'react';
import {SomethingWrongDialog} from './SomethingWrongDialog';
import {useDialog} from './useDialog';

/**
 * For screens that meet an unexpected failure: they draw `dialog` and call `toggleModal(true)`.
 * `onTryAgain` repeats what has failed, for screens without a button of their own that does.
 */
export function useSomethingWentWrongDialog(onTryAgain?: () => void) {
  const {sheet, hide, toggle} = useDialog();
  const navigation = useContext(NavigationContainerRefContext);

  const dialog = (
    <SomethingWrongDialog
      {...sheet}
      onBtnPress={() => {
        void hide();
        onTryAgain?.();
      }}
      onClosePressed={hide}
      screenName={navigation?.getCurrentRoute()?.name ?? ''}
      shouldDisplayError={false}
    />
  );
  return {dialog, toggleModal: toggle};
}

import {NavigationContainerRefContext} from '@react-navigation/native';
import {useContext, useState} from 'react';
import {SomethingWrongDialog} from './SomethingWrongDialog';

/**
 * For screens that meet an unexpected failure: they draw `dialog` and call `toggleModal(true)`.
 * Where no button of the screen repeats what has failed, the dialog's own has to.
 */
export function useSomethingWentWrongDialog(onTryAgain?: () => void) {
  const [isVisible, setIsVisible] = useState(false);
  const navigation = useContext(NavigationContainerRefContext);
  const hide = () => setIsVisible(false);

  const dialog = (
    <SomethingWrongDialog
      isVisible={isVisible}
      onBtnPress={() => {
        hide();
        onTryAgain?.();
      }}
      onClosePressed={hide}
      screenName={navigation?.getCurrentRoute()?.name ?? ''}
      shouldDisplayError={false}
    />
  );
  return {dialog, toggleModal: setIsVisible};
}

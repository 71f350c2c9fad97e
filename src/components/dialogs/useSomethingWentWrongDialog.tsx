import {NavigationContainerRefContext} from '@react-navigation/native';
import {useContext, useState} from 'react';
import {SomethingWrongDialog} from './SomethingWrongDialog';

/** For screens that meet an unexpected failure: they draw `dialog` and call `toggleModal(true)`. */
export function useSomethingWentWrongDialog() {
  const [isVisible, setIsVisible] = useState(false);
  const navigation = useContext(NavigationContainerRefContext);
  const hide = () => setIsVisible(false);

  const dialog = (
    <SomethingWrongDialog
      isVisible={isVisible}
      onBtnPress={hide}
      onClosePressed={hide}
      screenName={navigation?.getCurrentRoute()?.name ?? ''}
      shouldDisplayError={false}
    />
  );
  return {dialog, toggleModal: setIsVisible};
}

import {useNavigation} from '@react-navigation/native';
import {useEffect, useRef} from 'react';
import {type HostInstance, StyleSheet, View} from 'react-native';
import {NO_INTERNET_ALERT} from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';
import {useSupportAfterAlert} from '@/components/dialogs/useSupportAfterAlert';
import {withStores} from '@/components/hocs/withStores';
import {trapFocus} from '@/platform/focusTrap';
import {colors} from '@/theme/colors';

/** Opens above the page on which a request failed for want of a network. */
export const NoInternetModal = withStores(function NoInternetModal() {
  const {goBack} = useNavigation();
  const {dialog, visible, askForSupport} = useSupportAfterAlert({
    modal: false,
    displayName: 'NeedSupportModal',
    onClose: goBack,
  });
  const {alert, isAlertVisible, toggleAlert} = useAlert({
    ...NO_INTERNET_ALERT,
    modal: false,
    displayName: 'NoInternetAlert',
    onClose: goBack,
    onContactSupport: askForSupport,
  });

  const view = useRef<HostInstance>(null);

  useEffect(() => toggleAlert(true), []);
  useEffect(() => (view.current ? trapFocus(view.current, goBack) : undefined), []);

  return (
    <View ref={view} role="dialog" aria-modal tabIndex={-1} style={styles.screen}>
      {isAlertVisible && alert}
      {visible && dialog}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    justifyContent: 'flex-end',
    // A browser's own ring ignores the width.
    outlineStyle: 'solid',
    outlineWidth: 0,
    backgroundColor: colors.transparent_twenty_percent,
  },
});

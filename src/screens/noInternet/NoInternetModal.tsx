/*
 * Shows an alert about the missing network and, if the user asks for help, the support dialog.
 * Both are drawn inside this page, so closing either of them leaves the page too. The page also
 * closes by itself once the network is back, but only while the alert is what the user sees.
 */
import {useNavigation} from '@react-navigation/native';
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import {NO_INTERNET_ALERT} from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';
import {FocusTrap} from '@/components/dialogs/sheetLayer/FocusTrap';
import {useSupportDialog} from '@/components/dialogs/useSupportDialog';
import {withStores} from '@/components/hocs/withStores';
import {useNetworkState} from '@/hooks/useNetworkState';
import {closePage} from '@/services/navigation/navigationUtils';
import {colors} from '@/theme/colors';

/** Opens above the current page when a request fails without a network, until there is one again. */
export const NoInternetModal = withStores(function NoInternetModal() {
  const navigation = useNavigation();
  const {goBack} = navigation;
  const {isInternetBack} = useNetworkState();
  const {dialog, visible, toggleDialog} = useSupportDialog({
    modal: false,
    displayName: 'NeedSupportModal',
    onClose: goBack,
  });
  const {alert, isAlertVisible, toggleAlert} = useAlert({
    ...NO_INTERNET_ALERT,
    modal: false,
    displayName: 'NoInternetAlert',
    onClose: goBack,
    onContactSupport: () => toggleDialog(true),
  });

  // Runs once after mounting. Until then neither the alert nor the dialog is drawn.
  useEffect(() => toggleAlert(true), []);

  useEffect(() => {
    // The second condition spares someone in the support dialog: a returning network doesn't take
    // it away from them.
    if (isInternetBack && isAlertVisible) {
      closePage(navigation);
    }
  }, [isInternetBack, isAlertVisible, navigation]);

  return (
    <FocusTrap onEscape={goBack} style={styles.screen}>
      {isAlertVisible && alert}
      {visible && dialog}
    </FocusTrap>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.transparent_twenty_percent},
});

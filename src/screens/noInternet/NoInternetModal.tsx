import {useNavigation} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {NO_INTERNET_ALERT} from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';
import {useSupportDialog} from '@/components/dialogs/useSupportDialog';
import {withStores} from '@/components/hocs/withStores';
import {colors} from '@/theme/colors';

/** ms */
const SUPPORT_DELAY = 500;

/** Opens above the page on which a request failed for want of a network. */
export const NoInternetModal = withStores(function NoInternetModal() {
  const {goBack} = useNavigation();
  const [isSupportWanted, setIsSupportWanted] = useState(false);
  const {alert, isAlertVisible, toggleAlert} = useAlert({
    ...NO_INTERNET_ALERT,
    modal: false,
    displayName: 'NoInternetAlert',
    onClose: goBack,
    onContactSupport: () => setIsSupportWanted(true),
  });
  const {dialog, visible, toggleDialog} = useSupportDialog({
    modal: false,
    displayName: 'NeedSupportModal',
    onClose: goBack,
  });

  useEffect(() => toggleAlert(true), []);
  useEffect(() => {
    if (isSupportWanted) {
      const timer = setTimeout(() => toggleDialog(true), SUPPORT_DELAY);
      return () => clearTimeout(timer);
    }
  }, [isSupportWanted]);

  return (
    <View style={styles.screen}>
      {isAlertVisible && alert}
      {visible && dialog}
    </View>
  );
});

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    justifyContent: 'flex-end',
    backgroundColor: colors.transparent_twenty_percent,
  },
});

import {useNavigation} from '@react-navigation/native';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {NO_INTERNET_ALERT} from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';
import {useSupportAfterAlert} from '@/components/dialogs/useSupportAfterAlert';
import {withStores} from '@/components/hocs/withStores';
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

  useEffect(() => toggleAlert(true), []);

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

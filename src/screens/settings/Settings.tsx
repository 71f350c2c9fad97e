import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {ScrollView, StyleSheet} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {AutomationSwitch} from '@/components/automation';
import {Text} from '@/components/common/Text';
import {useLanguageDialog} from '@/components/dialogs/useLanguageDialog';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {settings} from '@/platform/settings';
import type {SettingsStackParams} from '@/services/navigation/routes';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {logOut} from './logOut';
import {SettingsRow} from './SettingsRow';

/** The settings menu, opened from the home header. */
export const Settings = withStores(function Settings({store, useTavo}: StoreProps) {
  const {navigate} = useNavigation<NavigationProp<SettingsStackParams>>();
  const {bottom} = useSafeAreaInsets();
  const {isConnected} = useTavo();
  const {userStore, language, setLanguage} = store;
  const {list, toggleModal} = useLanguageDialog(language, ({code}) => setLanguage(code));
  return (
    <ScrollView contentContainerStyle={{paddingBottom: bottom + 24}} style={styles.screen}>
      <SettingsRow
        icon={icons.IconAvatar}
        onPress={() => navigate('MyAccount')}
        title="settings_my_account"
      />
      {!userStore.isZNTSensorless && (
        <SettingsRow
          icon={icons.IconTavoBlueLarge}
          onPress={() => navigate('MySensor')}
          title="settings_my_sensor"
        />
      )}
      {isConnected && userStore.hasPaired && userStore.currentUser?.postureSettings && (
        <SettingsRow
          icon={icons.IconVibration}
          onPress={() => navigate('SensorSettings')}
          title="settings_sensor_settings"
        />
      )}
      <SettingsRow
        icon={icons.IconHelp}
        onPress={() => navigate('ContactUs')}
        title="settings_contact_us"
      />
      {FirebaseRCService.getFeatureFlags().isLanguageSwitchEnabled === true && (
        <SettingsRow
          icon={icons.GlobeIcon}
          onPress={() => toggleModal(true)}
          title="settings_change_language"
        />
      )}
      <SettingsRow icon={icons.IconGoTo} onPress={() => logOut(userStore)} title="log_out" />
      {settings.AUTOMATION_MODE === 'true' && (
        <AutomationSwitch
          automationMode={store.automationMode}
          onPress={() => store.setAutomationMode(!store.automationMode)}
        />
      )}
      <Text style={styles.note}>coming_settings</Text>
      {list}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, paddingHorizontal: 24, backgroundColor: colors.white},
  note: {...typography.body_small.DarkGreyRegular, marginTop: 24, textAlign: 'center'},
});

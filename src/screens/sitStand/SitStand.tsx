/*
 * Shows the sitting time with its reminder and keeps the sensor's reminder in line with the user's
 * setting. The setting lives in sitStandStore; from there it goes to the sensor on each
 * connection, and directly when the user changes it. The card starts the search for a sensor and
 * opens the reminder dialog, while the wrappers around it deal with connection and battery. A
 * first visit also leads to the introduction.
 */
import {useIsFocused, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {MAX_POSTURE_CONNECT_ATTEMPTS} from '@/constants/connectionFlowConstants';
import {SIT_STAND_WELCOMED} from '@/constants/storageKeys';
import {ConnectionMode} from '@/device/sensorCodes';
import {useTavo} from '@/hooks/useTavo';
import {ConnectionDeviceWrapperConnectFlow} from '@/screens/connection/failure/ConnectionDeviceWrapperConnectFlow';
import {useBleErrorDialogs} from '@/screens/connection/permissions/useBleErrorDialogs';
import {useSitStandReminderDialog} from '@/screens/posture/dialogs/SitStandReminderDialog';
import {useZuzState} from '@/screens/posture/figure/useZuzState';
import {ZuzState} from '@/screens/posture/figure/zuzState';
import {usePostureMode} from '@/screens/posture/usePostureMode';
import {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';
import {Analytics} from '@/services/analytics/Analytics';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import type {ConnectWithRetriesConfig} from '@/stores/peripheral/PeripheralStore';
import type {SitStandSettings} from '@/stores/sitStand/SitStandEngine';
import {colors} from '@/theme/colors';
import {calcHeight} from '@/utils/sizeUtils';
import {unawaited} from '@/utils/unawaited';
import {SitStandScreenHeader} from './SitStandScreenHeader';
import {StandupZuzCard} from './StandupZuzCard';

const screenName = AnalyticScreens.PostureHome;

/** How long the user has been sitting, and when they want to be reminded to stand up. */
export const SitStand = withStores(function SitStand({
  store: {peripheralStore, sitStandStore},
}: StoreProps) {
  const navigation = useNavigation();
  // Added to the height of the tab bar below the card, so that its end can be scrolled clear of
  // both.
  const bottom = useBottomInset();
  const {isConnected, currentDevice, tavoDeviceState} = useTavo();
  // Until the hook has a state to give, the figure counts as disconnected.
  const {zuzState = ZuzState.DISCONNECTED, calibrateDevice} = useZuzState({
    isTryingToConnect: peripheralStore.isTryingToConnect,
    goalReached: false,
  });
  const {connectionErrorDialog, checkPermissionsWithHandledDialog} = useBleErrorDialogs();
  useWelcome();

  usePostureMode(currentDevice);

  // Uses the device of the latest render without being a dependency of the effect below. Only the
  // first threshold is sent: [30, 60] sets 30 minutes.
  const tellSensor = useEffectEvent(({reminderThresholds: [minutes]}: SitStandSettings) => {
    // An empty list sends nothing and leaves the sensor as it is. A 0 is not undefined and is
    // sent.
    if (minutes !== undefined) {
      // A sensor that misses it is told at its next connection.
      currentDevice?.settings.setSittingReminderMinutes(minutes).catch(() => {});
    }
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: each connection, also of the same sensor
  useEffect(() => tellSensor(sitStandStore.uiState.settings), [isConnected, currentDevice]);

  // The dialog is rendered at the end of the page through reminderChoice.dialog, and the card
  // opens it with toggleDialog. This callback gets the settings that the user has chosen.
  const reminderChoice = useSitStandReminderDialog(sitStandStore.uiState.settings, settings => {
    void Analytics.sendEvent(AnalyticEvents.kindra_reminder_interval_set, {
      [AnalyticProperties.interval_min]: settings.reminderThresholds[0],
    });
    // Kept in the store first, because that is what the effect sends at the next connection if the
    // sensor can't be reached now. The sensor is then told the new settings directly, without
    // waiting for a render.
    sitStandStore.setSettings(settings);
    tellSensor(settings);
  });

  // Both ways to connect, from the wrapper and from the card, pass through here, so neither skips
  // the permission check and its dialogs.
  const connect = (config: ConnectWithRetriesConfig) =>
    checkPermissionsWithHandledDialog(peripheralStore.connectWithRetries, config);

  return (
    <ConnectionDeviceWrapperConnectFlow
      connectionHandler={connect}
      isConnected={isConnected}
      onContactSupport={() => navigation.navigate('SettingsStack', {screen: 'ContactUs'})}
      screenName={screenName}
    >
      <BatteryWrapper isConnected={isConnected} isFocused={useIsFocused()} screenName={screenName}>
        <View style={styles.screen}>
          <SitStandScreenHeader />
          <ScrollView
            contentContainerStyle={[styles.page, {paddingBottom: bottom + TAB_BAR_HEIGHT + 24}]}
            showsVerticalScrollIndicator={false}
          >
            <StandupZuzCard
              calibrateDevice={calibrateDevice}
              onConnectSensor={() =>
                unawaited(
                  'Searching for the sensor',
                  connect({retries: MAX_POSTURE_CONNECT_ATTEMPTS, mode: ConnectionMode.POSTURE}),
                )
              }
              onReminderPress={() => reminderChoice.toggleDialog(true)}
              sensorState={tavoDeviceState}
              style={styles.card}
              uiState={sitStandStore.uiState}
              zuzState={zuzState}
            />
          </ScrollView>
        </View>
        {reminderChoice.dialog}
        {connectionErrorDialog}
      </BatteryWrapper>
    </ConnectionDeviceWrapperConnectFlow>
  );
});

/** Introduces the reminders at the user's first visit. */
function useWelcome(): void {
  const {navigate} = useNavigation();
  const welcome = useEffectEvent(async () => {
    // The mark is written before the page opens, so a user who leaves the introduction halfway
    // doesn't get it again.
    if (!(await AsyncStorage.get(SIT_STAND_WELCOMED))) {
      await AsyncStorage.set(SIT_STAND_WELCOMED, true);
      navigate('StandSitOnboarding');
    }
  });
  // Empty dependencies: storage is asked once per mount, not each time the screen gets the focus.
  useEffect(() => unawaited('Welcoming the user', welcome()), []);
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.grey_shade2},
  page: {paddingTop: calcHeight(16)},
  card: {minHeight: calcHeight(488)},
});

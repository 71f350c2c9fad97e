/*
 * Brings together the live posture figure, the daily goal and the dialogs that explain them,
 * inside wrappers for connection failures and the battery. The stores supply the session, the goal
 * and the state of the search, and the current device feeds the mode hook, the figure and the
 * delay dialog. A search from the figure and one from the failure wrapper take the same path
 * through the permission check. The dialogs are hooks whose elements are rendered beside the page
 * and opened from its cards.
 */
import {useIsFocused, useNavigation} from '@react-navigation/native';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {Sensor} from '@/components/sensorStatus/Sensor';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {MAX_POSTURE_CONNECT_ATTEMPTS, StartingPoint} from '@/constants/connectionFlowConstants';
import {ConnectionMode} from '@/device/sensorCodes';
import {secToMinutes} from '@/device/sensorHelpers';
import {useQaTrainingGenerator} from '@/hooks/useQaTrainingGenerator';
import {useTavo} from '@/hooks/useTavo';
import {ConnectionDeviceWrapperConnectFlow} from '@/screens/connection/failure/ConnectionDeviceWrapperConnectFlow';
import {useBleErrorDialogs} from '@/screens/connection/permissions/useBleErrorDialogs';
import {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';
import {Analytics} from '@/services/analytics/Analytics';
import type {ConnectWithRetriesConfig} from '@/stores/peripheral/PeripheralStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {unawaited} from '@/utils/unawaited';
import {useDelayDialog} from './dialogs/DelayClockDialog';
import {useWhatIsUptime} from './dialogs/WhatIsUptime';
import {useZuzState} from './figure/useZuzState';
import {ZuzCard} from './figure/ZuzCard';
import {GoalCard} from './GoalCard';
import {useGoalHit} from './GoalHit';
import {usePostureMode} from './usePostureMode';

/**
 * Shared by the wrappers and the events sent from here, so that they all report the same screen.
 */
const screenName = AnalyticScreens.Posture;

/** The posture of those who exercise as well: how they sit now, and how far today's goal is. */
export const Posture = withStores(function Posture({
  store: {peripheralStore, postureStore, statsStore, qaMode},
}: StoreProps) {
  const {navigate} = useNavigation();
  // The page adds the tab bar's height and 24 to the lower inset, so its last card can be scrolled
  // clear of the bar.
  const {top, bottom} = useSafeAreaInsets();
  const {isConnected, currentDevice} = useTavo();
  const {postureGoalData, goalReached} = postureStore.uptimeGoalManager;
  // The target is in minutes but the time upright in seconds. GoalCard's completion turns the
  // seconds into full minutes first: with a goal of 60, 3599 seconds count as 59 and 3600 complete
  // it.
  const {goalInMin, upTimeInSec} = postureGoalData;

  // The figure uses the manager's goalReached, whereas GoalCard's completion is worked out below
  // from the goal data. A change to what counts as complete has to look at both.
  const zuzStateData = useZuzState({
    isTryingToConnect: peripheralStore.isTryingToConnect,
    goalReached,
  });
  const uptimeInfo = useWhatIsUptime();
  const delayChoice = useDelayDialog(currentDevice);
  const goalInfo = useGoalHit();
  // The error dialog must be rendered with the others below, or a refused permission would have
  // nowhere to show.
  const {connectionErrorDialog, checkPermissionsWithHandledDialog} = useBleErrorDialogs();
  // The store functions are passed bare, here and to the connection calls, so they must keep
  // working when called without their store. The fields returned stand at the top of the scrolling
  // page.
  const {QaInputFields} = useQaTrainingGenerator(
    qaMode,
    postureStore.setQaIntervals,
    statsStore.getStats,
  );

  // Gets the device at each render, so a sensor that connects while the page is open is handled as
  // well as one that was there before.
  usePostureMode(currentDevice);

  // Both ways of connecting must go through here: calling the store directly would skip the
  // permission check and its dialogs. The config passes through unchanged, so each caller chooses
  // its own mode and number of attempts.
  const attemptConnection = (config: ConnectWithRetriesConfig) =>
    checkPermissionsWithHandledDialog(peripheralStore.connectWithRetries, config);

  // Takes any dialog hook with the shape of useGoalHit's result, which is why the uptime dialog
  // fits too. The dialog opens first, and the event is sent without waiting for it.
  const explain = ({toggleDialog}: ReturnType<typeof useGoalHit>, event: string) => {
    toggleDialog(true);
    void Analytics.sendEvent(event, {[AnalyticProperties.screenName]: screenName});
  };

  // The focus hook is called within the JSX, but at each render and in the same place, as React's
  // rules for hooks demand. Moving it into a condition or a callback would break that.
  return (
    <ConnectionDeviceWrapperConnectFlow
      connectionHandler={attemptConnection}
      isConnected={isConnected}
      // The last failure is told once, not again at each return to this tab.
      navigateToHome={peripheralStore.resetConnectAttempts}
      onContactSupport={() => navigate('SettingsStack', {screen: 'ContactUs'})}
      screenName={screenName}
    >
      <BatteryWrapper
        isConnected={isConnected}
        isFocused={useIsFocused()}
        screenName={screenName}
        startingPoint={StartingPoint.PostureScreen}
      >
        <View style={[styles.screen, {paddingTop: top + 16}]}>
          <View style={styles.header}>
            <Text
              accessibilityRole="header"
              style={typography.title.DarkSemiBold}
              testID={automationIDs.postureScreenHeader}
            >
              posture_header
            </Text>
            <Sensor />
          </View>
          <ScrollView
            contentContainerStyle={[styles.page, {paddingBottom: bottom + TAB_BAR_HEIGHT + 24}]}
          >
            {QaInputFields}
            <ZuzCard
              connectSensor={() =>
                unawaited(
                  'Searching for the sensor',
                  attemptConnection({
                    retries: MAX_POSTURE_CONNECT_ATTEMPTS,
                    mode: ConnectionMode.POSTURE,
                  }),
                )
              }
              device={currentDevice}
              onDelayDialogPressed={() => delayChoice.toggleDialog(true)}
              postureGoalData={postureGoalData}
              session={postureStore.session}
              toggleUptimeDialog={() => explain(uptimeInfo, AnalyticEvents.posture_uptime_tapped)}
              zuzStateData={zuzStateData}
            />
            <GoalCard
              isCompleted={secToMinutes(upTimeInSec) >= goalInMin}
              onPress={() => explain(goalInfo, AnalyticEvents.posture_goal_tapped)}
              targetValue={goalInMin}
            />
          </ScrollView>
        </View>
        {goalInfo.dialog}
        {uptimeInfo.dialog}
        {delayChoice.dialog}
        {connectionErrorDialog}
      </BatteryWrapper>
    </ConnectionDeviceWrapperConnectFlow>
  );
});

/**
 * The top inset is added to the fixed screen and not to the scrolling page, so the header with the
 * sensor's status stays in place while the cards move beneath it.
 */
const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingHorizontal: 24,
  },
  page: {gap: 16, paddingTop: 16},
});

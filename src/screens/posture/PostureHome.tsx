import {
  type NavigationProp,
  type ParamListBase,
  useFocusEffect,
  useIsFocused,
  useNavigation,
} from '@react-navigation/native';
import {useCallback, useEffect, useEffectEvent} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {MAX_POSTURE_CONNECT_ATTEMPTS} from '@/constants/connectionFlowConstants';
import {NavigationOptions} from '@/constants/navigationOptions';
import {ConnectionMode} from '@/device/sensorCodes';
import {useAppState} from '@/hooks/useAppState';
import {useTavo} from '@/hooks/useTavo';
import {ConnectionDeviceWrapperConnectFlow} from '@/screens/connection/failure/ConnectionDeviceWrapperConnectFlow';
import {useBleErrorDialogs} from '@/screens/connection/permissions/useBleErrorDialogs';
import {DiscoveryCardWrapper} from '@/screens/discover/DiscoveryCardWrapper';
import {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';
import {StatsDatePicker} from '@/screens/stats/datePicker/StatsDatePicker';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {goToPostureSAOnboardingConnectionScreen} from '@/services/navigation/goToPostureSAOnboardingConnectionScreen';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {initializeFgScan} from '@/stores/peripheral/initializeFgScan';
import type {ConnectWithRetriesConfig} from '@/stores/peripheral/PeripheralStore';
import {colors} from '@/theme/colors';
import {type DayId, toDayId} from '@/utils/dateUtils';
import {calcHeight} from '@/utils/sizeUtils';
import {unawaited} from '@/utils/unawaited';
import {useDelayDialog} from './dialogs/DelayClockDialog';
import {useWhatIsUptime} from './dialogs/WhatIsUptime';
import {useZuzState} from './figure/useZuzState';
import {ZuzCard} from './figure/ZuzCard';
import {usePostureMode} from './usePostureMode';

const screenName = AnalyticScreens.PostureHome;

/** Home of those who train only their posture: the last days, and how they sit right now. */
export const PostureHome = withStores(function PostureHome({
  store: {peripheralStore, postureStore, statsStore, userStore, language},
}: StoreProps) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const bottom = useBottomInset();
  const {isConnected, currentDevice} = useTavo();
  const {hasPaired, currentUser} = userStore;
  const {postureGoalData, goalReached} = postureStore.uptimeGoalManager;

  const zuzStateData = useZuzState({
    isTryingToConnect: peripheralStore.isTryingToConnect,
    goalReached,
    screenName,
  });
  const uptimeInfo = useWhatIsUptime();
  const delayChoice = useDelayDialog(currentDevice);
  const {connectionErrorDialog, checkPermissionsWithHandledDialog} = useBleErrorDialogs();

  const connect = (config?: ConnectWithRetriesConfig) =>
    checkPermissionsWithHandledDialog(peripheralStore.connectWithRetries, config);
  const connectUnawaited = (config?: ConnectWithRetriesConfig) =>
    unawaited('Searching for the sensor', connect(config));

  const beginVisit = useEffectEvent(() => {
    const wasTrying = peripheralStore.isTryingToConnect;
    const {remove} = useOnDayChange.addListener(() => statsStore.getStats());
    return () => {
      peripheralStore.resetConnectAttempts();
      if (wasTrying) {
        peripheralStore.updateCancelConnectWithRetries(true);
      }
      remove();
    };
  });
  useFocusEffect(useCallback(() => beginVisit(), []));

  usePostureMode(currentDevice);
  const findSensor = useEffectEvent(() => {
    if (!peripheralStore.isLeftAlone) {
      connectUnawaited();
    }
  });
  useFocusEffect(
    useCallback(() => {
      if (!isConnected && hasPaired) {
        findSensor();
      }
    }, [isConnected, hasPaired]),
  );

  const {isForeground, prevAppState} = useAppState();
  useEffect(() => {
    if (isForeground && prevAppState === 'background') {
      initializeFgScan(userStore, peripheralStore, true);
    }
  }, [isForeground, prevAppState, userStore, peripheralStore]);

  // The same for every drawing: each measurement would draw all days anew.
  const openDay = useCallback(
    (dayId: DayId) => {
      const params = {dayId};
      const isInStack = navigation.getState().routeNames.includes('StatsStack');
      console.debug(`Opens ${isInStack ? 'StatsStack' : 'Stats'} with dayId ${dayId}`);
      if (isInStack) {
        navigation.navigate('StatsStack', {screen: 'Stats', params});
      } else {
        navigation.navigate('Stats', params);
      }
    },
    [navigation],
  );

  const handleConnectPress = () => {
    peripheralStore.resetConnectAttempts();
    if (currentUser?.postureOnboardingDone) {
      connectUnawaited({retries: MAX_POSTURE_CONNECT_ATTEMPTS, mode: ConnectionMode.POSTURE});
    } else {
      goToPostureSAOnboardingConnectionScreen(navigation, NavigationOptions.navigate);
    }
  };

  return (
    <ConnectionDeviceWrapperConnectFlow
      connectionHandler={connect}
      isConnected={isConnected}
      onContactSupport={() => navigation.navigate('SettingsStack', {screen: 'ContactUs'})}
      screenName={screenName}
    >
      <BatteryWrapper isConnected={isConnected} isFocused={useIsFocused()} screenName={screenName}>
        <View style={styles.screen}>
          <StatsDatePicker
            accountCreationDate={
              currentUser?.createdAt ? toDayId(currentUser.createdAt) : undefined
            }
            data={statsStore.stats}
            lang={language}
            onDayPress={openDay}
            postureGoalData={postureGoalData}
            startingPoint={screenName}
          />
          <ScrollView
            contentContainerStyle={[styles.page, {paddingBottom: bottom + TAB_BAR_HEIGHT + 24}]}
            showsVerticalScrollIndicator={false}
            style={styles.scroll}
          >
            <ZuzCard
              connectSensor={handleConnectPress}
              device={currentDevice}
              onDelayDialogPressed={() => delayChoice.toggleDialog(true)}
              postureGoalData={postureGoalData}
              session={postureStore.session}
              toggleUptimeDialog={() => uptimeInfo.toggleDialog(true)}
              zuzStateData={zuzStateData}
            />
            {FirebaseRCService.getFeatureFlags().homePageDiscoverBanner && (
              <DiscoveryCardWrapper navigation={navigation} />
            )}
          </ScrollView>
        </View>
        {uptimeInfo.dialog}
        {delayChoice.dialog}
        {connectionErrorDialog}
      </BatteryWrapper>
    </ConnectionDeviceWrapperConnectFlow>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  scroll: {backgroundColor: colors.grey_shade2},
  page: {gap: 16, paddingTop: calcHeight(16)},
});

import {useIsFocused, useNavigation} from '@react-navigation/native';
import type {StackNavigationProp} from '@react-navigation/stack';
import {useEffect, useEffectEvent, useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {TextButton} from '@/components/common/TextButton';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {MAX_CONNECT_ATTEMPTS, StartingPoint} from '@/constants/connectionFlowConstants';
import {LogEventProps} from '@/constants/logEventProps';
import {QAEvents} from '@/constants/logEvents';
import {logBluetooth} from '@/device/bluetoothLog';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import type {ConnectionStackParams} from '@/services/navigation/routes';
import type {ConnectWithRetriesConfig} from '@/stores/peripheral/PeripheralStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {unawaited} from '@/utils/unawaited';
import {BatteryWrapper} from '../sensor/BatteryWrapper';
import {ConnectionDeviceWrapperConnectFlow} from './failure/ConnectionDeviceWrapperConnectFlow';
import {ProgressMarker} from './pairing/progressMarker';
import {SearchingSensorLoader} from './pairing/SearchingSensorLoader';
import {SensorExp} from './pairing/SensorExp';
import {TextArea} from './pairing/TextArea';
import {useBluetoothPreparation} from './pairing/useBluetoothPreparation';
import {useConnectionMode} from './pairing/useConnectionMode';
import {useProgressMarker} from './pairing/useProgressMarker';
import {useConnectionExits, useConnectionParams} from './useConnectionExits';
import {useDeparture} from './useDeparture';
import {usePromisedSearch} from './usePromisedSearch';

/** ms between the last step and the next page. */
const COMPLETION_DELAY = 1000;
/** ms that the loader stays after the old sensor has gone. */
const LOADER_DELAY = 5000;

const screenName = AnalyticScreens.sensorNotPairedConnecting;

const logDisconnection = (severity: 'DEBUG' | 'INFO', reason: string): void =>
  logBluetooth(severity, QAEvents.DEVICE_DISCONNECT, `${LogEventProps.TYPE}: ${reason}`);

/** Pairs a first sensor, or a new one. */
export const PairAndConnect = withStores(function PairAndConnect({store, useTavo}: StoreProps) {
  const navigation = useNavigation<StackNavigationProp<ConnectionStackParams, 'PairAndConnect'>>();
  const {bottom} = useSafeAreaInsets();
  const isFocused = useIsFocused();
  const {startingPoint = StartingPoint.PairAndConnectScreen, showLoader = false} =
    useConnectionParams();
  const beginsByItself = startingPoint === StartingPoint.SettingsSubItems;
  const isLastStep = startingPoint === StartingPoint.PIKOnboarding;
  const replacesSensor = startingPoint === StartingPoint.SettingsScreen;

  const {peripheralStore, userStore} = store;
  const {devices, isConnected} = useTavo();
  const exits = useConnectionExits(startingPoint);
  const mode = useConnectionMode(startingPoint);
  const phone = useBluetoothPreparation(beginsByItself);
  const {marker, onBluetoothReady, onConnected, onLost} = useProgressMarker(
    devices,
    peripheralStore.dfuManager.isInDfu,
  );
  const isSearching = marker === ProgressMarker.Connecting || marker === ProgressMarker.Connected;

  const connect = (config: ConnectWithRetriesConfig) =>
    phone.checkPermissionsWithHandledDialog(peripheralStore.connectWithRetries, config);

  const begin = useEffectEvent(() => {
    peripheralStore.updateCancelConnectWithRetries(false);
    // Failures of other pages are none of this pairing.
    peripheralStore.resetConnectAttempts();
    if (beginsByItself) {
      void phone.prepare();
    }
    if (replacesSensor) {
      logDisconnection('INFO', 'Disconnecting from pair new sensor');
      unawaited('The server keeps the old sensor', userStore.resetPairDevices());
      unawaited('The old sensor stays', peripheralStore.disconnect());
    }
  });
  const leave = useEffectEvent(() => {
    // A search that goes on after a failure belongs to the page that has replaced this one.
    if (peripheralStore.isTryingToConnect && peripheralStore.connectAttempts === 0) {
      peripheralStore.updateCancelConnectWithRetries(true);
      logDisconnection('DEBUG', 'Stopping scan from connect screen');
      unawaited('The search goes on', peripheralStore.disconnect());
    }
  });
  useEffect(() => {
    begin();
    return () => leave();
  }, []);

  const canSearch = phone.isPrepared && peripheralStore.isBluetoothReady;
  const askForSensor = useEffectEvent(() => {
    if (!isConnected) {
      onBluetoothReady();
    }
  });
  useEffect(() => {
    if (canSearch) {
      askForSensor();
    }
  }, [canSearch]);

  const dropEarlierConnection = useEffectEvent(() => {
    logDisconnection('DEBUG', 'Disconnect device from TurnOn - so we stop previous connection.');
    unawaited('The earlier connection stays', peripheralStore.disconnect());
  });
  useEffect(() => {
    if (marker === ProgressMarker.TurnOn) {
      dropEarlierConnection();
    }
  }, [marker]);

  usePromisedSearch(isSearching, async () => {
    onLost();
    await connect({retries: MAX_CONNECT_ATTEMPTS, mode});
  });

  const complete = () => {
    switch (startingPoint) {
      case StartingPoint.SettingsScreen:
      case StartingPoint.SettingsSubItems:
        return exits.showMySensor();
      case StartingPoint.PostureSAOnboarding:
        return exits.continuePostureSAOnboarding(false);
      case StartingPoint.PostureOnboardingScreen:
        return exits.openPostureOnboarding();
      case StartingPoint.PIKOnboarding:
        return exits.openMainTabs();
      default:
        return exits.continueWorkout();
    }
  };
  useDeparture(marker === ProgressMarker.Done, COMPLETION_DELAY, complete);

  useEffect(() => {
    if (showLoader && !isConnected) {
      const timer = setTimeout(() => navigation.setParams({showLoader: false}), LOADER_DELAY);
      return () => clearTimeout(timer);
    }
  }, [showLoader, isConnected, navigation]);

  useNavigationHeader({navigation, hasBack: marker < ProgressMarker.Connected && !isLastStep});
  useLayoutEffect(() => {
    if (isLastStep) {
      navigation.setOptions({headerRight: () => <SkipButton onPress={exits.startAgainAtHome} />});
    }
  });

  const accept = () => {
    // The old sensor is on its way out.
    if (!replacesSensor || marker !== ProgressMarker.Cta) {
      onConnected();
    }
  };
  const goOnWithoutSensor = () => {
    userStore.setIsExercisingWithSensor(false);
    complete();
  };

  return (
    <ConnectionDeviceWrapperConnectFlow
      attemptConnectionPressed={() => exits.searchOnNextPage()}
      connectionHandler={connect}
      isConnected={isConnected}
      navigateToHome={exits.goHome}
      navigateToPostureSAOnboarding={exits.continuePostureSAOnboarding}
      onContactSupport={exits.contactSupport}
      resetToHome={exits.startAgainAtHome}
      screenName={screenName}
      startingPoint={startingPoint}
      withoutSensorPressed={goOnWithoutSensor}
    >
      <BatteryWrapper
        closeLowBattPressed={exits.goHome}
        connectedWithBattery={accept}
        isConnected={isConnected}
        isFocused={isFocused}
        onContinueAnyway={complete}
        screenName={screenName}
        startingPoint={startingPoint}
        withoutSensorPressed={goOnWithoutSensor}
      >
        <View style={[styles.page, {paddingBottom: bottom + calcHeight(24)}]}>
          {!showLoader && (
            <>
              <View style={styles.texts}>
                {isSearching ? (
                  <SearchingSensorLoader
                    text={marker === ProgressMarker.Connected ? 'connected' : 'connecting'}
                  />
                ) : (
                  <TextArea marker={marker} startingPoint={startingPoint} />
                )}
              </View>
              <SensorExp marker={marker} />
            </>
          )}
          {marker === ProgressMarker.Cta && !(beginsByItself && phone.isPreparing) && (
            <Button
              analyticsProps={{
                type: AnalyticEvents.sensor_pair_tapped,
                screen: AnalyticScreens.sensorPairKitArrived,
              }}
              onPress={() => unawaited('No preparation', phone.prepare())}
              style={styles.button}
              testID={automationIDs.pairingSensorButton}
            >
              pair_my_sensor
            </Button>
          )}
          {phone.connectionErrorDialog}
          <BlockingLoader visible={showLoader} />
        </View>
      </BatteryWrapper>
    </ConnectionDeviceWrapperConnectFlow>
  );
});

const SkipButton = ({onPress}: {onPress: () => void}) => (
  <TextButton onPress={onPress} style={styles.skip} styleText={typography.body_medium.GreyRegular}>
    skip
  </TextButton>
);

const styles = StyleSheet.create({
  page: {flex: 1, overflow: 'hidden', backgroundColor: colors.white},
  // As high at each step, so that the picture beneath stays where it is, and before the confetti.
  texts: {zIndex: 1, minHeight: calcHeight(140), paddingTop: calcHeight(16)},
  button: {marginHorizontal: 24},
  skip: {padding: 12, marginRight: 12},
});

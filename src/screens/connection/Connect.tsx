import {useIsFocused, useNavigation} from '@react-navigation/native';
import type {StackNavigationProp} from '@react-navigation/stack';
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {ConnectingAnimation} from '@/assets/animations/pairing';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {AnimationSequenceLoop} from '@/components/media/animations';
import {Button} from '@/components/molecules/Button';
import {FootedPage} from '@/components/templates/FootedPage';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {
  ConnectingAnimationMarker,
  hasWithoutExerciseLabelScreens,
  MAX_CONNECT_ATTEMPTS,
  StartingPoint,
} from '@/constants/connectionFlowConstants';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import {useTavo} from '@/hooks/useTavo';
import {Analytics} from '@/services/analytics/Analytics';
import type {ConnectionStackParams} from '@/services/navigation/routes';
import type {ConnectWithRetriesConfig} from '@/stores/peripheral/PeripheralStore';
import {calcHeight} from '@/utils/sizeUtils';
import {BatteryWrapper} from '../sensor/BatteryWrapper';
import {ConnectionDeviceWrapperConnectFlow} from './failure/ConnectionDeviceWrapperConnectFlow';
import {SearchingSensorLoader} from './pairing/SearchingSensorLoader';
import {SensorInstruction} from './pairing/SensorInstruction';
import {useConnectionMode} from './pairing/useConnectionMode';
import {useBleErrorDialogs} from './permissions/useBleErrorDialogs';
import {useConnectionExits, useConnectionParams} from './useConnectionExits';
import {useDeparture} from './useDeparture';
import {usePromisedSearch} from './usePromisedSearch';

/** ms between the connection and the next page. */
const ROUTE_DELAY = 2500;

const screenName = AnalyticScreens.sensorPairedConnecting;

/** Finds the sensor that the user has paired, and goes on to where they wanted it. */
export const Connect = withStores(function Connect({store}: StoreProps) {
  const {peripheralStore} = store;
  const {devices, isConnected} = useTavo();
  const isFocused = useIsFocused();
  const {startingPoint = StartingPoint.ConnectScreen, isSecondTry = false} = useConnectionParams();
  const mode = useConnectionMode(startingPoint);
  const hasPictureRoom = useHasPictureRoom();
  const exits = useConnectionExits(startingPoint);
  const [isAccepted, setIsAccepted] = useState(false);
  // It can be lost again before the page leaves.
  const isReady = isAccepted && isConnected;
  const {connectionErrorDialog, checkPermissionsWithHandledDialog} = useBleErrorDialogs();
  useNavigationHeader({
    navigation: useNavigation<StackNavigationProp<ConnectionStackParams, 'Connect'>>(),
  });

  const connect = (config: ConnectWithRetriesConfig) =>
    checkPermissionsWithHandledDialog(peripheralStore.connectWithRetries, config);

  usePromisedSearch(!isReady, () => connect({retries: MAX_CONNECT_ATTEMPTS, mode}));

  useEffect(() => {
    if (!isSecondTry) {
      // This page counts its own failures only.
      peripheralStore.resetConnectAttempts();
    }
    return peripheralStore.resetConnectAttempts;
  }, [peripheralStore, isSecondTry]);

  const accept = () => {
    setIsAccepted(true);
    void Analytics.sendEvent(AnalyticEvents.sensor_connect_success, {
      screenName: AnalyticScreens.sensorConnected,
      macAddress: [...devices.keys()],
    });
  };

  useDeparture(isReady, ROUTE_DELAY, () => {
    switch (startingPoint) {
      case StartingPoint.PostureOnboardingScreen:
        return exits.openPostureOnboarding();
      case StartingPoint.PostureSAOnboarding:
        return exits.continuePostureSAOnboarding(false);
      case StartingPoint.SettingsSubItems:
        return exits.showMySensor();
      case StartingPoint.SettingsScreen:
        return exits.goBack();
      default:
        return exits.continueWorkout();
    }
  });

  const exerciseWithoutSensor = () => {
    peripheralStore.resetConnectAttempts();
    exits.continueWithoutSensor();
    void Analytics.sendEvent(AnalyticEvents.exercise_without_sensor_tapped, {screenName});
  };

  return (
    <ConnectionDeviceWrapperConnectFlow
      connectionHandler={connect}
      isConnected={isConnected}
      isSecondTry={isSecondTry}
      navigateToHome={exits.goHome}
      navigateToPostureSAOnboarding={exits.continuePostureSAOnboarding}
      onContactSupport={exits.contactSupport}
      onGotIt={exits.showMySensor}
      screenName={screenName}
      startingPoint={startingPoint}
      withoutSensorPressed={exits.continueWithoutSensor}
    >
      <BatteryWrapper
        closeLowBattPressed={exits.goHome}
        connectedWithBattery={accept}
        isConnected={isConnected}
        isFocused={isFocused}
        onContinueAnyway={exits.continueWorkout}
        screenName={screenName}
        startingPoint={startingPoint}
        withoutSensorPressed={exits.continueWithoutSensor}
      >
        <FootedPage
          contentStyle={styles.content}
          foot={
            !isReady &&
            hasWithoutExerciseLabelScreens.includes(startingPoint) && (
              <Button
                mode="text"
                onPress={exerciseWithoutSensor}
                testID={automationIDs.exerciseWithoutSensorBtn}
              >
                exercise_without_sensor
              </Button>
            )
          }
        >
          <SearchingSensorLoader text={isReady ? 'connected' : 'searching_your_sensor'} />
          {!isReady && (
            <View style={styles.instructions}>
              <SensorInstruction
                icon={<SVG.IconBluetooth {...ICON_SIZE} />}
                index={0}
                title="make_sure_bluetooth_on"
              />
              <SensorInstruction
                icon={<SVG.IconPowerButton {...ICON_SIZE} />}
                index={1}
                title="turn_on_msk_sensor"
              />
              <SensorInstruction
                icon={<icons.IconGreenLightOn {...ICON_SIZE} />}
                index={2}
                title="wait_for_green_light"
              />
            </View>
          )}
          {hasPictureRoom && (
            <View style={styles.picture}>
              <AnimationSequenceLoop
                marker={
                  isReady
                    ? ConnectingAnimationMarker.CONNECTED
                    : ConnectingAnimationMarker.CONNECTING
                }
                source={ConnectingAnimation}
                style={StyleSheet.absoluteFill}
                testID={automationIDs.searchingSensorMainImage}
              />
            </View>
          )}
        </FootedPage>
        {connectionErrorDialog}
      </BatteryWrapper>
    </ConnectionDeviceWrapperConnectFlow>
  );
});

const ICON_SIZE = {width: 40, height: 40};

const styles = StyleSheet.create({
  content: {paddingTop: calcHeight(16)},
  instructions: {gap: 12, marginTop: calcHeight(24), paddingHorizontal: 24},
  // Takes the room that is left, however little.
  picture: {flex: 1, marginTop: calcHeight(16)},
});

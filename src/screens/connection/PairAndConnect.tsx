import {useIsFocused, useNavigation} from '@react-navigation/native';
import type {StackNavigationProp} from '@react-navigation/stack';
import {useLayoutEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {TextButton} from '@/components/common/TextButton';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {Button} from '@/components/molecules/Button';
import {FootedPage} from '@/components/templates/FootedPage';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import {useTavo} from '@/hooks/useTavo';
import {useTimeout} from '@/hooks/useTimeout';
import {resetToHome} from '@/services/navigation/navigationUtils';
import type {ConnectionStackParams} from '@/services/navigation/routes';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {BatteryWrapper} from '../sensor/BatteryWrapper';
import {ConnectionDeviceWrapperConnectFlow} from './failure/ConnectionDeviceWrapperConnectFlow';
import {ProgressMarker} from './pairing/progressMarker';
import {SearchingSensorLoader} from './pairing/SearchingSensorLoader';
import {SensorExp} from './pairing/SensorExp';
import {TextArea} from './pairing/TextArea';
import {usePairing} from './pairing/usePairing';
import {useConnectionExits, useConnectionParams} from './useConnectionExits';
import {useDeparture} from './useDeparture';

/** ms between the last step and the next page. */
const COMPLETION_DELAY = 1000;
/** ms that the loader stays after the old sensor has gone. */
const LOADER_DELAY = 5000;

const screenName = AnalyticScreens.sensorNotPairedConnecting;

/** Pairs a first sensor, or a new one. */
export const PairAndConnect = withStores(function PairAndConnect({store}: StoreProps) {
  const navigation = useNavigation<StackNavigationProp<ConnectionStackParams, 'PairAndConnect'>>();
  const isFocused = useIsFocused();
  const {startingPoint = StartingPoint.PairAndConnectScreen, showLoader = false} =
    useConnectionParams();
  const {isConnected} = useTavo();
  const exits = useConnectionExits(startingPoint);
  const {marker, isSearching, ...pairing} = usePairing(startingPoint);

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

  useTimeout(
    () => navigation.setParams({showLoader: false}),
    showLoader && !isConnected ? LOADER_DELAY : null,
  );

  const isLastStep = startingPoint === StartingPoint.PIKOnboarding;
  useNavigationHeader({navigation, hasBack: marker < ProgressMarker.Connected && !isLastStep});
  useLayoutEffect(() => {
    if (isLastStep) {
      navigation.setOptions({
        headerRight: () => <SkipButton onPress={() => resetToHome(navigation)} />,
      });
    }
  }, [isLastStep, navigation]);

  const goOnWithoutSensor = () => {
    store.userStore.setIsExercisingWithSensor(false);
    complete();
  };

  return (
    <ConnectionDeviceWrapperConnectFlow
      attemptConnectionPressed={exits.searchOnNextPage}
      connectionHandler={pairing.connect}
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
        connectedWithBattery={pairing.accept}
        isConnected={isConnected}
        isFocused={isFocused}
        onContinueAnyway={complete}
        screenName={screenName}
        startingPoint={startingPoint}
        withoutSensorPressed={goOnWithoutSensor}
      >
        <FootedPage
          step={marker}
          foot={
            pairing.isWaiting && (
              <Button
                analyticsProps={{
                  type: AnalyticEvents.sensor_pair_tapped,
                  screen: AnalyticScreens.sensorPairKitArrived,
                }}
                onPress={() => void pairing.prepare()}
                testID={automationIDs.pairingSensorButton}
              >
                pair_my_sensor
              </Button>
            )
          }
        >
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
              <View style={styles.picture}>
                <SensorExp marker={marker} />
              </View>
            </>
          )}
        </FootedPage>
        {pairing.connectionErrorDialog}
        <BlockingLoader visible={showLoader} />
      </BatteryWrapper>
    </ConnectionDeviceWrapperConnectFlow>
  );
});

const SkipButton = ({onPress}: {onPress: () => void}) => (
  <TextButton
    accessible
    onPress={onPress}
    style={styles.skip}
    styleText={typography.body_medium.GreyRegular}
  >
    skip
  </TextButton>
);

const styles = StyleSheet.create({
  // As high at each step, so that the picture beneath stays where it is, and before the confetti.
  texts: {zIndex: 1, minHeight: calcHeight(140), paddingTop: calcHeight(16)},
  picture: {flex: 1, minHeight: 72},
  skip: {padding: 12, marginRight: 12},
});

import {
  type NavigationProp,
  type ParamListBase,
  type RouteProp,
  StackActions,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {useRef} from 'react';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {NavigationOptions} from '@/constants/navigationOptions';
import {settings} from '@/platform/settings';
import {goToPostureSAOnboardingPostConnection} from '@/services/navigation/goToPostureSAOnboardingPostConnection';
import {
  goToHomeTab,
  isSetupOpen,
  navigateToVelmoWebView,
  navigationRef,
  resetToHome,
} from '@/services/navigation/navigationUtils';
import type {ConnectionParams, SettingsStackParams} from '@/services/navigation/routes';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {useWorkout} from '../workout/useWorkout';

/** What a page was told when it was opened. */
export const useConnectionParams = (): ConnectionParams =>
  useRoute<RouteProp<{Page: ConnectionParams | undefined}, 'Page'>>().params ?? {};

/** Where the pages that connect a sensor lead. */
export function useConnectionExits(startingPoint: StartingPoint) {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  const {peripheralStore, userStore} = useStore();
  const {next} = useWorkout();

  const continuePostureSAOnboarding = (skipsCalibration: boolean) => {
    peripheralStore.resetConnectAttempts();
    goToPostureSAOnboardingPostConnection(skipsCalibration, navigation);
  };

  const goHome = () => {
    if (startingPoint === StartingPoint.PostureSAOnboarding && isSetupOpen()) {
      // The page is part of the set-up, and there is no home before its end.
      continuePostureSAOnboarding(false);
      return;
    }
    peripheralStore.resetConnectAttempts();
    goToHomeTab();
  };

  const goBack = () => {
    if (navigation.canGoBack()) {
      navigation.goBack();
    }
  };

  const leaveForSettings = (screen: keyof SettingsStackParams) => {
    goBack();
    navigationRef.navigate('SettingsStack', {screen});
  };

  // A second tap, or the end of the pairing meanwhile, must not lead past the next exercise.
  const isLeaving = useRef(false);
  const continueWorkout = () => {
    if (!isLeaving.current) {
      isLeaving.current = true;
      const departure = next(NavigationOptions.replace, goHome).catch(error => {
        isLeaving.current = false;
        throw error;
      });
      unawaited('Going on with the workout', departure);
    }
  };

  return {
    goBack,
    goHome,
    startAgainAtHome: () => {
      peripheralStore.resetConnectAttempts();
      resetToHome(navigation);
    },
    /** The page of a reconnection takes the place of the pairing. */
    searchOnNextPage: () =>
      navigation.dispatch(
        StackActions.replace(
          startingPoint === StartingPoint.PostureSAOnboarding ? 'PostureSAConnect' : 'Connect',
          {startingPoint, isSecondTry: true},
        ),
      ),
    /** The main tabs take the place of what is open. */
    openMainTabs: () => navigation.dispatch(StackActions.replace('MainStack')),
    contactSupport: () => leaveForSettings('ContactUs'),
    showMySensor: () => leaveForSettings('MySensor'),
    continueWorkout,
    continueWithoutSensor: () => {
      userStore.setIsExercisingWithSensor(false);
      continueWorkout();
    },
    openPostureOnboarding: () =>
      navigateToVelmoWebView(
        navigation,
        {
          url: settings.POSTURE_ONBOARDING_URL,
          provideToken: true,
          isHeaderShown: false,
          startingPoint,
        },
        NavigationOptions.replace,
      ),
    continuePostureSAOnboarding,
  };
}

import {type NavigationAction, StackActions} from '@react-navigation/native';

export interface PairingNavigator {
  dispatch(action: NavigationAction): void;
  getParent(): {getState(): {routes: readonly {name: string}[]}} | undefined;
}

/** On from pairing: back to the page that asked for it, or to the next one of the first steps. */
export function goToPostureSAOnboardingPostConnection(
  skipCalibration: boolean,
  navigation: PairingNavigator,
): void {
  const isAboveMainTabs = navigation.getParent()?.getState().routes[0]?.name === 'MainStack';
  navigation.dispatch(
    isAboveMainTabs
      ? StackActions.popToTop()
      : StackActions.replace('QMBOnboarding', {skipCalibration}),
  );
}

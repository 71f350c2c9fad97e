import {CommonActions, type NavigationAction, StackActions} from '@react-navigation/native';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {NavigationOptions} from '@/constants/navigationOptions';

const SCREEN = 'QMBOnboardingConnection';

/** Opens the pairing of a sensor that belongs to the first steps of posture training. */
export function goToPostureSAOnboardingConnectionScreen(
  navigation: {dispatch(action: NavigationAction): void},
  option: NavigationOptions,
): void {
  const params = {startingPoint: StartingPoint.PostureSAOnboarding};
  navigation.dispatch(
    option === NavigationOptions.replace
      ? StackActions.replace(SCREEN, params)
      : CommonActions.navigate('OnboardingStack', {screen: SCREEN, params}),
  );
}

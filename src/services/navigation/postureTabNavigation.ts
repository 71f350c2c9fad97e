import type {NavigationProp} from '@react-navigation/native';
import type {MainStackParams, RootStackParams} from '@/services/navigation/routes';

export interface PostureOptions {
  isPostureOnboardingDone?: boolean | null;
  /** The user has yet to enrol in the posture program, on a web page. */
  isPostureOptInNeeded?: boolean | null;
  migratePostureUser?: () => void;
}

/** Where the Posture tab leads: to the tab itself only once the user is ready for it. */
export function postureTabNavigation(
  navigation: Pick<NavigationProp<MainStackParams & RootStackParams>, 'navigate'>,
  {isPostureOnboardingDone, isPostureOptInNeeded, migratePostureUser}: PostureOptions,
): void {
  if (isPostureOptInNeeded) {
    migratePostureUser?.();
  } else {
    navigation.navigate(isPostureOnboardingDone ? 'Posture' : 'PostureOnboarding');
  }
}

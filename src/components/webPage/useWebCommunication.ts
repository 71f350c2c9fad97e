import {StackActions} from '@react-navigation/native';
import {type Navigator, resetToHome} from '@/services/navigation/navigationUtils';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';

/** What the web pages tell the app, by the names that they use. */
const OnboardingWebCommunication = {
  /** The posture program, or the posture part of another one, is ready to start. */
  setup_complete: 'setup_complete',
  /** The first steps of the exercise and camera programs are done. */
  vexa_onboarding_done: 'vexa_onboarding_done',
} as const;

interface WebPageNavigator extends Navigator {
  isFocused(): boolean;
}

/** Pages send a bare name, or an object that has it as its `event`. */
function readName(message: string): unknown {
  if (!message.includes('"event"')) {
    return message;
  }
  try {
    return JSON.parse(message)?.event;
  } catch {
    return undefined;
  }
}

/** Does what a web page asks of the app. Names that the app doesn't know are passed over. */
export function useWebCommunication(navigation: WebPageNavigator, {userStore}: RootStore) {
  const finishSetUp = async () => {
    await userStore.refreshUser();
    await userStore.updateUser({isSetupDone: true});
    // `isSetupDone` has already led new users to the main tabs; they may have gone on from there.
    if (navigation.isFocused()) {
      resetToHome(navigation);
    }
  };

  const startPosture = async () => {
    const isWholeProgram = userStore.isPostureStandaloneUser;
    const screen = isWholeProgram ? 'Home' : 'Posture';
    navigation.dispatch(StackActions.popTo('MainStack', {screen}));
    await userStore.updateUser(
      isWholeProgram ? {isSetupDone: true} : {isPostureOnboardingDone: true},
    );
  };

  const answer = async (message: string): Promise<void> => {
    switch (readName(message)) {
      case OnboardingWebCommunication.setup_complete:
        return startPosture();
      case OnboardingWebCommunication.vexa_onboarding_done:
        return finishSetUp();
    }
  };

  const onWebMessage = (message: string): void => {
    unawaited('A web page asked in vain', answer(message));
  };
  return {onWebMessage};
}

import {CommonActions, StackActions} from '@react-navigation/native';
import {type RefObject, useEffect, useEffectEvent, useRef} from 'react';
import {object, optional, parse, record, string, unknown} from 'valibot';
import {sendMessageToWebView} from '@/components/webPage/sendMessageToWebView';
import type {WebPageHandle} from '@/components/webPage/WebPage';
import {NavigationOptions} from '@/constants/navigationOptions';
import {useZuzState} from '@/screens/posture/figure/useZuzState';
import {ZuzState} from '@/screens/posture/figure/zuzState';
import {Analytics} from '@/services/analytics/Analytics';
import {UXCAMService} from '@/services/logger/UXCAMService';
import {goToPostureSAOnboardingConnectionScreen} from '@/services/navigation/goToPostureSAOnboardingConnectionScreen';
import {type Navigator, resetToHome} from '@/services/navigation/navigationUtils';
import type {VexaAssessmentParams} from '@/services/navigation/routes';
import {session} from '@/services/session';
import type {RootStore} from '@/stores/RootStore';
import {unawaited} from '@/utils/unawaited';
import {isWebLink, openWebLink} from './openWebLink';
import {
  OnboardingMobileCommunication,
  OnboardingWebCommunication,
  readWebMessage,
} from './webMessages';

export interface WebPageNavigator extends Navigator {
  isFocused(): boolean;
  canGoBack(): boolean;
  goBack(): void;
}

const Properties = record(string(), unknown());
const AssessmentRequest = object({
  activityLevel: string(),
  questionnaireData: optional(unknown()),
});
const RecordingEvent = object({analyticEventName: string(), properties: optional(Properties, {})});
const AnalyticsEvent = object({
  metadata: object({event: string(), properties: optional(Properties, {})}),
});

/**
 * Does what a web page asks of the app, and tells it how a calibration went. For screens that observe
 * the stores.
 */
export function useWebCommunication(
  navigation: WebPageNavigator,
  page: RefObject<WebPageHandle | null>,
  {userStore, peripheralStore, postureStore}: RootStore,
  /** The query that the caller has opened the page with. */
  {sameJoint}: Readonly<Record<string, string>> = {},
) {
  const {zuzState, calibrateDevice} = useZuzState({
    isTryingToConnect: peripheralStore.isTryingToConnect,
    goalReached: postureStore.uptimeGoalManager.goalReached,
  });

  const isCalibrating = useRef(false);
  const tellOutcome = useEffectEvent((isCalibrated: boolean) => {
    const {calibration_complete, calibration_failed} = OnboardingMobileCommunication;
    sendMessageToWebView(page, isCalibrated ? calibration_complete : calibration_failed);
    // Also after a failure: the user may go on, and calibrate at home.
    unawaited('Noting the calibration', userStore.updateUser({postureOnboardingDone: true}));
  });
  useEffect(() => {
    if (zuzState === ZuzState.CALIBRATING) {
      isCalibrating.current = true;
    } else if (isCalibrating.current) {
      isCalibrating.current = false;
      tellOutcome(zuzState === ZuzState.CALIBRATION_SUCCESS);
    }
  }, [zuzState]);

  /** What the page says counts also while the server is away: it says everything only once. */
  const refreshIfPossible = () => session.keep(userStore.refreshUser().catch(() => {}));

  const actions: Record<OnboardingWebCommunication, (content: unknown) => void | Promise<void>> = {
    questionnaire_complete: async () => {
      goToPostureSAOnboardingConnectionScreen(navigation, NavigationOptions.replace);
      // First of all: only this phone knows, and whoever closes the app now would have to answer again.
      await userStore.updateUser({postureScreeningDone: true}, {updateServer: false});
      await userStore.refreshUser();
    },
    calibration_start: calibrateDevice,
    setup_complete: async () => {
      const isWholeProgram = userStore.isPostureStandaloneUser;
      const screen = isWholeProgram ? 'Home' : 'Posture';
      navigation.dispatch(StackActions.popTo('MainStack', {screen}));
      await userStore.updateUser(
        isWholeProgram ? {isSetupDone: true} : {isPostureOnboardingDone: true},
      );
    },
    'quit-to-home': () => {
      // A second tap comes while the page is on its way out.
      if (navigation.isFocused() && navigation.canGoBack()) {
        navigation.goBack();
      }
    },
    open_vexa_assessment: async content => {
      const {activityLevel, questionnaireData} = parse(AssessmentRequest, content);
      const params: VexaAssessmentParams = {
        activityLevel,
        questionnaireData,
        sameJoint: sameJoint === 'yes' || sameJoint === 'no' ? sameJoint : undefined,
      };
      navigation.dispatch(CommonActions.navigate('VexaAssessment', params));
      await refreshIfPossible();
      await userStore.updateUser({activityLevel});
    },
    vexa_onboarding_done: async () => {
      await refreshIfPossible();
      await userStore.updateUser({isSetupDone: true});
      // `isSetupDone` has already led new users to the main tabs; they may have gone on from there.
      if (navigation.isFocused()) {
        resetToHome(navigation);
      }
    },
    vexa_myplan_switch: () =>
      navigation.dispatch(CommonActions.navigate('MyPlanStack', {screen: 'MyPlanSwitch'})),
    send_analytic_event_to_uxcam: content => {
      const {analyticEventName, properties} = parse(RecordingEvent, content);
      UXCAMService.logEvent(analyticEventName, properties);
    },
    session_expired: async () => {
      if (!page.current?.refuseToken()) {
        return;
      }
      // The first one ends the session at once, so that nothing of the user is left for the others to
      // store or send.
      await Promise.all([userStore.clearUserdata(), userStore.logoutUser(), userStore.resetUser()]);
    },
    onboarding_analytics: content => {
      const {event, properties} = parse(AnalyticsEvent, content).metadata;
      void Analytics.sendEvent(event, properties);
    },
  };

  const answer = async (text: string): Promise<void> => {
    const message = readWebMessage(text);
    if (!message) {
      return;
    }
    const {name, content} = message;
    if (isWebLink(name)) {
      await openWebLink(name);
    } else if (isKnown(name)) {
      await actions[name](content);
    }
  };

  // Pages don't hear of failures, and go on by themselves.
  const onWebMessage = (text: string): void => void answer(text).catch(() => {});
  return {onWebMessage};
}

const names: readonly string[] = Object.values(OnboardingWebCommunication);
const isKnown = (name: string): name is OnboardingWebCommunication => names.includes(name);

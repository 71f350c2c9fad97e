/*
 * Finds the step of the posture program that a user has come to and turns it into a web address.
 * getStep ranks the links above the stored progress; the hook calls it in an effect on mount and
 * keeps the address in state. Pairing has no address: url stays undefined and a timer navigates
 * away instead.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {IS_ORVELLO} from '@/constants/appConstants';
import {NavigationOptions} from '@/constants/navigationOptions';
import {settings} from '@/platform/settings';
import {useOnboardingPrefix} from '@/screens/webView/useOnboardingPrefix';
import {goToPostureSAOnboardingConnectionScreen} from '@/services/navigation/goToPostureSAOnboardingConnectionScreen';
import type {Navigator} from '@/services/navigation/navigationUtils';
import type {PostureSAOnboardingParams} from '@/services/navigation/routes';
import type {UserRecord} from '@/stores/user/UserRecord';

/** ms before the pairing takes the page's place. */
const PAIRING_DELAY = 500;

/**
 * 'index' gives the base address plus index.orvello.html, or plus index.html when IS_ORVELLO is
 * false.
 */
const createAddress = (page: string) =>
  `${settings.POSTURE_SA_ONBOARDING_URL}${page}${IS_ORVELLO ? '.orvello' : ''}.html`;

const INTRO = createAddress('index');
const CALIBRATION = createAddress('calibration');

type Step = 'intro' | 'screening' | 'pairing' | 'calibration' | 'last words';

type Progress = Pick<
  UserRecord,
  'postureOnboardingIntroDone' | 'postureScreeningDone' | 'postureOnboardingDone'
>;

/**
 * The first check that holds wins, so their order is the rule. A screened user without a sensor
 * gets 'pairing', but with skipCalibration 'last words'.
 */
export function getStep(
  {postureOnboardingIntroDone, postureScreeningDone, postureOnboardingDone}: Progress,
  isConnected: boolean,
  {linkToScreening, linkToCalibration, skipCalibration}: PostureSAOnboardingParams,
): Step {
  if (linkToScreening) {
    return 'screening';
  }
  // Taken even without a sensor, unlike the calibration that stored progress leads to.
  if (linkToCalibration) {
    return 'calibration';
  }
  if (postureOnboardingDone || skipCalibration) {
    return 'last words';
  }
  if (postureScreeningDone) {
    return isConnected ? 'calibration' : 'pairing';
  }
  return postureOnboardingIntroDone ? 'screening' : 'intro';
}

/**
 * The page of the posture program's first steps that a user has come to. It is chosen once: the pages
 * lead on by themselves. There is none for the pairing, which takes their place.
 */
export function usePostureSAOnboardingStep(
  user: Progress,
  isConnected: boolean,
  navigation: Navigator,
  params: PostureSAOnboardingParams,
): {url: string | undefined} {
  const {getUrl} = useOnboardingPrefix();
  const [url, setUrl] = useState<string>();

  const begin = useEffectEvent(() => {
    // Functions, so that only the chosen address is built. The appended '&' relies on getUrl
    // returning an address that already has a query.
    const addresses: Record<Exclude<Step, 'pairing'>, () => string> = {
      intro: () => getUrl(INTRO),
      screening: () => `${getUrl(INTRO)}&questionnaireStart=true`,
      calibration: () => getUrl(CALIBRATION),
      'last words': () => `${getUrl(CALIBRATION)}&calibrationSkip=true`,
    };
    const step = getStep(user, isConnected, params);
    if (step !== 'pairing') {
      setUrl(addresses[step]());
      return undefined;
    }
    const pair = () =>
      goToPostureSAOnboardingConnectionScreen(navigation, NavigationOptions.replace);
    const timer = setTimeout(pair, PAIRING_DELAY);
    return () => clearTimeout(timer);
  });
  // The arrow hands begin's cleanup to React; without it, a screen left within the delay would
  // still navigate to the pairing.
  useEffect(() => begin(), []);

  return {url};
}

import {FeatureType} from '@/constants/userConstants';

interface LinkTarget {
  /** The route names, from the root stack down. */
  routes: readonly [string, ...string[]];
  /** The programs that have the page; all of them when missing. */
  programs?: readonly FeatureType[];
}

const {MSK, MSK_AND_POS, POS} = FeatureType;
const EXERCISE: readonly FeatureType[] = [MSK, MSK_AND_POS];
const POSTURE: readonly FeatureType[] = [POS];

/** The page of each path after the app's scheme. Pages never get a link's query. */
export const linking: Readonly<Record<string, LinkTarget>> = {
  home: {routes: ['MainStack', 'Home']},
  stats: {routes: ['MainStack', 'Stats']},
  posture: {routes: ['MainStack', 'Posture']},
  chat: {routes: ['MainStack', 'Coach']},
  discover: {routes: ['MainStack', 'Discover']},
  'vexa/stats': {routes: ['MainStack', 'StatsStack', 'Stats']},
  'vexa/stats/reassessment': {routes: ['MainStack', 'StatsStack', 'TeloriaReassessmentIntro']},
  'settings/ptschedule': {routes: ['OnboardingStack', 'PtSchedule'], programs: EXERCISE},
  'welcome/onboarding': {routes: ['OnboardingStack', 'ZNTOnboarding'], programs: EXERCISE},
  qmb_onboarding_connection: {
    routes: ['OnboardingStack', 'QMBOnboardingConnection'],
    programs: POSTURE,
  },
  qmb_screening: {routes: ['OnboardingStack', 'QMBScreening'], programs: POSTURE},
  qmb_onboarding_calibration: {
    routes: ['OnboardingStack', 'QMBOnboardingCalibration'],
    programs: POSTURE,
  },
  pairandconnect: {routes: ['ConnectionStack', 'PairAndConnect']},
  postureonboarding: {routes: ['PostureOnboarding']},
  settings: {routes: ['SettingsStack', 'Settings']},
  'settings/contactus': {routes: ['SettingsStack', 'ContactUs']},
  'settings/mysensor': {
    routes: ['SettingsStack', 'MySensor'],
    programs: [MSK, MSK_AND_POS, POS],
  },
  'settings/videoguides': {routes: ['SettingsStack', 'VideoGuides']},
};

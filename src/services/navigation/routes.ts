import type {NavigatorScreenParams} from '@react-navigation/native';
import type {StartingPoint} from '@/constants/connectionFlowConstants';
import type {PainArea} from '@/services/api/requests/carePlan';
import type {DayId} from '@/utils/dateUtils';

// All routes with their parameters. Each program registers only some of them.

export interface VelmoWebViewParams {
  url?: string;
  htmlContent?: string;
  title?: string;
  /** The page gets the session token: only for pages of our own. */
  provideToken?: boolean;
  isHeaderShown?: boolean;
  startingPoint?: StartingPoint;
  safeAreaVisible?: boolean;
  /** ms */
  loaderTimeout?: number;
  /** Added to the address as its query. */
  additionalURLParams?: Record<string, string>;
}

export interface VerificationCodeParams {
  email?: string;
  number?: string;
  token?: string;
  isLogin?: boolean;
  isSignup?: boolean;
  isForgotPassword?: boolean;
}

export type AuthStackParams = {
  Splash: undefined;
  Landing: undefined;
  Signup: undefined;
  LoginB2C: undefined;
  Login: {fromSignup?: boolean; phone?: string} | undefined;
  VerificationCode: VerificationCodeParams | undefined;
  ForgotPassword: {email?: string; token?: string} | undefined;
  ChangePassword: {token?: string} | undefined;
  VelmoWebView: VelmoWebViewParams | undefined;
  NoInternetModal: undefined;
};

export interface HomeRouteParams {
  isPlaylistFinished?: boolean;
  isPlaylistInterrupted?: boolean;
  togglePlaylistDialog?: boolean;
}

interface StatsTabParams {
  /** The day to show; today without it. */
  dayId?: DayId;
  /** The card to scroll to. */
  section?: string;
}

/** The tabs of all programs. */
export type MainStackParams = {
  Home: HomeRouteParams | undefined;
  Posture: undefined;
  Coach: NavigatorScreenParams<ChatStackParams> | undefined;
  Discover: {url?: string} | undefined;
  Stats: StatsTabParams | undefined;
  StatsStack: NavigatorScreenParams<VEXAAssessmentStackParams> | undefined;
  Support: undefined;
  SitStand: undefined;
};

export type ChatStackParams = {
  Chat: undefined;
  Conversation: undefined;
};

export type VEXAAssessmentStackParams = {
  Stats: undefined;
  Details: {item: unknown};
  TeloriaReassessmentIntro: undefined;
  TeloriaReassessmentSameJoint: {joint: PainArea};
};

/** The pages that lead each program's new users to the end of their set-up. */
export type OnboardingStackParams = {
  ZNTOnboarding: {url?: string} | undefined;
  PtSchedule: {url?: string} | undefined;
  QMBOnboarding: PostureSAOnboardingParams | undefined;
  QMBScreening: PostureSAOnboardingParams | undefined;
  QMBOnboardingConnection: ConnectionParams | undefined;
  PostureSAConnect: ConnectionParams | undefined;
  QMBOnboardingCalibration: PostureSAOnboardingParams | undefined;
};

export interface PostureSAOnboardingParams {
  linkToScreening?: boolean;
  linkToCalibration?: boolean;
  skipCalibration?: boolean;
}

export interface ConnectionParams {
  startingPoint?: StartingPoint;
  showLoader?: boolean;
  /** The page before it has told of the first failure, and leaves the next search to this one. */
  isSecondTry?: boolean;
}

export type SettingsStackParams = {
  Settings: undefined;
  MyAccount: undefined;
  ContactUs: undefined;
  SensorSettings: undefined;
  Vibration: undefined;
  Range: undefined;
  MySensor: undefined;
  VideoGuides: undefined;
  PersonalInfo: undefined;
};

/** The help articles. */
export type SupportStackParams = {
  SupportArticles: undefined;
  SupportSubmenu: {title: string; submenu: readonly {title: string; url: string}[]};
  SupportChild: {articleTitle: string; title: string; url: string};
};

export type ConnectionStackParams = {
  PairAndConnect: ConnectionParams | undefined;
  KitWaiting: undefined;
  Connect: ConnectionParams | undefined;
};

export type PlacementStackParams = {
  /** Where on the body the sensor goes. */
  SensorPlacement: {placement?: string} | undefined;
};

export interface WorkoutItemParams {
  workoutId?: number;
  playlistId?: number;
  playlistLength?: number;
  title?: string;
  exerciseIsWithoutSensor?: boolean;
  isZNTSensorless?: boolean;
  /** Set by the screen itself while leaving it would lose the exercise. */
  backBtnDisabled?: boolean;
}

export type ExerciseStackParams = {
  Demo: WorkoutItemParams | undefined;
  Training: WorkoutItemParams | undefined;
  Education: WorkoutItemParams | undefined;
  WorkoutSuccess: {audioUrl?: string} | undefined;
};

export type MyPlanStackParams = {
  MyPlanSwitch: {questionnaireData?: unknown; scoringData?: unknown} | undefined;
  PlanDetails: undefined;
  MyPlan: {fromScreen?: string; isReassessment?: boolean} | undefined;
};

export interface VexaAssessmentParams {
  questionnaireData?: unknown;
  sameJoint?: 'yes' | 'no';
  activityLevel?: string;
  assessmentType?: string;
}

export type RootStackParams = {
  MainStack: NavigatorScreenParams<MainStackParams> | undefined;
  /** Users of the camera program see a web page in its place. */
  OnboardingStack: NavigatorScreenParams<OnboardingStackParams> | VelmoWebViewParams | undefined;
  SettingsStack: NavigatorScreenParams<SettingsStackParams> | undefined;
  ConnectionStack: NavigatorScreenParams<ConnectionStackParams> | undefined;
  PlacementStack: NavigatorScreenParams<PlacementStackParams> | undefined;
  ExerciseStack: NavigatorScreenParams<ExerciseStackParams> | undefined;
  MyPlanStack: NavigatorScreenParams<MyPlanStackParams> | undefined;
  Overview: undefined;
  VexaAssessment: VexaAssessmentParams | undefined;
  VelmoWebView: VelmoWebViewParams | undefined;
  DFUModal: undefined;
  PostureOnboarding: undefined;
  StandSitOnboarding: undefined;
  NoInternetModal: undefined;
  StandupReminderModal: undefined;
};

/** What the container may show at the top: the signed-in app or the sign-in pages. */
export type AppRoutes = RootStackParams & AuthStackParams;

declare global {
  namespace ReactNavigation {
    interface RootParamList extends AppRoutes {}
  }
}

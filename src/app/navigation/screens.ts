import {lazyScreen as screen} from '@/utils/lazyScreen';

// Home and care plan
export const MSKHome = screen(() => import('@/screens/home/MSKHome'), 'MSKHome');
export const Discover = screen(() => import('@/screens/discover/Discover'), 'Discover');
export const Chat = screen(() => import('@/screens/chat/Chat'), 'Chat');
export const Conversation = screen(() => import('@/screens/chat/Conversation'), 'Conversation');
export const MyPlan = screen(() => import('@/screens/carePlan/MyPlan'), 'MyPlan');
export const MyPlanSwitch = screen(() => import('@/screens/carePlan/MyPlanSwitch'), 'MyPlanSwitch');
export const PlanDetails = screen(() => import('@/screens/carePlan/PlanDetails'), 'PlanDetails');

// Workout
export const ExerciseInstruction = screen(
  () => import('@/screens/workout/demo/ExerciseInstruction'),
  'ExerciseInstruction',
);
export const Training = screen(() => import('@/screens/workout/training/Training'), 'Training');
export const Education = screen(() => import('@/screens/workout/education/Education'), 'Education');
export const WorkoutSuccess = screen(
  () => import('@/screens/workout/summary/WorkoutSuccess'),
  'WorkoutSuccess',
);
export const SensorPlacement = screen(
  () => import('@/screens/workout/placement/SensorPlacement'),
  'SensorPlacement',
);

// Posture
export const PostureHome = screen(() => import('@/screens/posture/PostureHome'), 'PostureHome');
export const Posture = screen(() => import('@/screens/posture/Posture'), 'Posture');
export const PostureOnboarding = screen(
  () => import('@/screens/onboarding/PostureOnboarding'),
  'PostureOnboarding',
);
export const Stats = screen(() => import('@/screens/stats/Stats'), 'Stats');
export const Overview = screen(() => import('@/screens/posture/Overview'), 'Overview');
export const SitStand = screen(() => import('@/screens/sitStand/SitStand'), 'SitStand');
export const StandSitOnboardingScreen = screen(
  () => import('@/screens/sitStand/StandSitOnboardingScreen'),
  'StandSitOnboardingScreen',
);
export const StandupReminderModal = screen(
  () => import('@/screens/sitStand/StandupReminderModal'),
  'StandupReminderModal',
);

// Sensor
export const PairAndConnect = screen(
  () => import('@/screens/connection/PairAndConnect'),
  'PairAndConnect',
);
export const Connect = screen(() => import('@/screens/connection/Connect'), 'Connect');
export const KitWaiting = screen(() => import('@/screens/connection/KitWaiting'), 'KitWaiting');
export const DFUModal = screen(() => import('@/screens/sensor/update/DFUModal'), 'DFUModal');

// Camera assessment
export const TeloriaAssessment = screen(
  () => import('@/screens/assessment/TeloriaAssessment'),
  'TeloriaAssessment',
);
export const TeloriaAssessmentStats = screen(
  () => import('@/screens/assessment/TeloriaAssessmentStats'),
  'TeloriaAssessmentStats',
);
export const TeloriaAssessmentDetails = screen(
  () => import('@/screens/assessment/TeloriaAssessmentDetails'),
  'TeloriaAssessmentDetails',
);
export const TeloriaReassessmentIntro = screen(
  () => import('@/screens/assessment/TeloriaReassessmentIntro'),
  'TeloriaReassessmentIntro',
);
export const TeloriaReassessmentSameJoint = screen(
  () => import('@/screens/assessment/TeloriaReassessmentSameJoint'),
  'TeloriaReassessmentSameJoint',
);

// First steps
export const Onboarding = screen(() => import('@/screens/onboarding/Onboarding'), 'Onboarding');
export const PtSchedule = screen(() => import('@/screens/onboarding/PtSchedule'), 'PtSchedule');
export const PostureSAOnboarding = screen(
  () => import('@/screens/onboarding/PostureSAOnboarding'),
  'PostureSAOnboarding',
);

// Settings
export const Settings = screen(() => import('@/screens/settings/Settings'), 'Settings');
export const MyAccount = screen(() => import('@/screens/settings/account/MyAccount'), 'MyAccount');
export const PersonalInfo = screen(
  () => import('@/screens/settings/personalInfo/PersonalInfo'),
  'PersonalInfo',
);
export const ContactUs = screen(() => import('@/screens/settings/contact/ContactUs'), 'ContactUs');
export const VideoGuides = screen(() => import('@/screens/settings/VideoGuides'), 'VideoGuides');
export const SensorSettings = screen(
  () => import('@/screens/sensor/settings/SensorSettings'),
  'SensorSettings',
);
export const Vibration = screen(() => import('@/screens/sensor/settings/Vibration'), 'Vibration');
export const Range = screen(() => import('@/screens/sensor/settings/Range'), 'Range');
export const MySensor = screen(() => import('@/screens/sensor/MySensor'), 'MySensor');

// Everywhere
export const VelmoWebView = screen(() => import('@/screens/webView/VelmoWebView'), 'VelmoWebView');

// Not loaded late: it opens when there is no network.
export {NoInternetModal} from '@/screens/noInternet/NoInternetModal';

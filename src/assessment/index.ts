// All that the app uses of the camera assessment. Its start imports this file, so screens load later.
import {lazyScreen} from '@/utils/lazyScreen';
import {VexaAnalytics} from './analytics/VexaAnalytics';
import {instanceOfVexaRootStore} from './rootStore/useVexaRootStore';

export {useVexaNetworkState} from './hooks/useVexaNetworkState';
export {useVexaRootStore} from './rootStore/useVexaRootStore';
export {closeOpenAssessment} from './service/endpoints';
export {type AssessmentResult, readAssessmentResult} from './service/results';

export const {
  start: startVexa,
  init: initVexa,
  reset: resetVexa,
  setAuthToken: setUserAuthTokenVexa,
} = instanceOfVexaRootStore;
export const {init: setAnalyticsVexa} = VexaAnalytics;

export const InsightsAndScoresScreen = lazyScreen(
  () => import('./screens/results/InsightsAndScoresScreen'),
  'InsightsAndScoresScreen',
);
export const TeloriaFeature = lazyScreen(
  () => import('./screens/flow/TeloriaFeature'),
  'TeloriaFeature',
);
/** The testers' wizard. */
export const VexaQAModeComponent = lazyScreen(
  () => import('./screens/qa/QAModeScreen'),
  'QAModeScreen',
);

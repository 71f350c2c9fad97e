// All that the app uses of the camera assessment.
import {VexaAnalytics} from './analytics/VexaAnalytics';
import {instanceOfVexaRootStore} from './root/useVexaRootStore';

export {closeOpenAssessment} from './service/endpoints';

export const {
  start: startVexa,
  init: initVexa,
  reset: resetVexa,
  setAuthToken: setUserAuthTokenVexa,
} = instanceOfVexaRootStore;
export const {init: setAnalyticsVexa} = VexaAnalytics;

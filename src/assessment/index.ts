// All that the app uses of the camera assessment.
import {VexaAnalytics} from './analytics/VexaAnalytics';

export const setAnalyticsVexa = VexaAnalytics.init;

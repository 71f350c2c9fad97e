import {AnalyticPopups} from '@/constants/analyticPopups';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {type PopupAnalyticsParams, sendPopupAnalytics} from '@/services/analytics/controlAnalytics';

const createReport = (popupName: string) => (event: PopupAnalyticsParams) =>
  sendPopupAnalytics({screenName: AnalyticScreens.exercise, popupName, ...event});

/** Report what happens to the dialogs over an exercise. */
export const reportPopup = {
  calibration: createReport(AnalyticPopups.CALIBRATION),
  pause: createReport(AnalyticPopups.PAUSE),
  relax: createReport(AnalyticPopups.RELAX),
};

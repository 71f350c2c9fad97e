import {AnalyticPopups} from '@/constants/analyticPopups';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {type PopupAnalyticsParams, sendPopupAnalytics} from '@/services/analytics/controlAnalytics';

export const reportCalibrationPopup = (event: PopupAnalyticsParams): void =>
  sendPopupAnalytics({
    screenName: AnalyticScreens.exercise,
    popupName: AnalyticPopups.CALIBRATION,
    ...event,
  });

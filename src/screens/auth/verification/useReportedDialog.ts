import {useEffect, useEffectEvent, useState} from 'react';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {type PopupAnalyticsParams, sendPopupAnalytics} from '@/services/analytics/controlAnalytics';

type Context = Pick<PopupAnalyticsParams, 'screenName' | 'errorType' | 'popupName'>;

/** Whether a dialog shows, with a report of each time that it appears and of how it goes. */
export function useReportedDialog(context: Context) {
  const [isDialogVisible, toggleDialog] = useState(false);

  const reportShown = useEffectEvent(() =>
    sendPopupAnalytics({...context, eventName: AnalyticEvents.popup_shown}),
  );
  useEffect(() => {
    if (isDialogVisible) {
      reportShown();
    }
  }, [isDialogVisible]);

  const hide = (report: Omit<PopupAnalyticsParams, keyof Context>) => {
    toggleDialog(false);
    sendPopupAnalytics({...context, ...report});
  };
  return {isDialogVisible, toggleDialog, hide};
}

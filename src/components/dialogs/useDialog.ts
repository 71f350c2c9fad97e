import {useEffect, useMemo, useRef, useState} from 'react';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import type {TextKey} from '@/i18n/i18n';
import {useModalAnalytics} from '@/services/analytics/analyticsHooks';
import {type PopupAnalyticsParams, sendPopupAnalytics} from '@/services/analytics/controlAnalytics';
import {useNewest} from '@/utils/useNewest';
import type {SheetControl} from './modal/Modal';
import {useTurn} from './modal/useSheetTurn';

type Popup = Pick<PopupAnalyticsParams, 'screenName' | 'popupName' | 'errorType'>;
/** How a popup went. It was closed, unless an event name says otherwise. */
type PopupReport = Partial<Omit<PopupAnalyticsParams, keyof Popup>>;

interface DialogOptions {
  /** Reports the dialog as this popup each time that it is shown. `hide` reports how it went. */
  popup?: Popup;
  /** Reports each showing and closing of the dialog under the English text of this key. */
  reportedAs?: TextKey;
}

/**
 * Whether one dialog of a page shows. Its element gets `sheet`:
 *
 *     const question = useDialog();
 *     const explanation = useDialog();
 *     const explain = async () => {
 *       await question.hide();
 *       explanation.show();
 *     };
 *     <TitledModal {...question.sheet} displayName="Question" … />
 */
export function useDialog({popup, reportedAs}: DialogOptions = {}) {
  // Null until the dialog is first shown: until then nothing can have closed.
  const [visibility, setVisibility] = useState<boolean | null>(null);
  const isVisible = visibility ?? false;
  useModalAnalytics(reportedAs ?? '', reportedAs ? visibility : null);

  const newestPopup = useNewest(popup);
  useEffect(() => {
    if (isVisible && newestPopup.current) {
      sendPopupAnalytics({...newestPopup.current, eventName: AnalyticEvents.popup_shown});
    }
  }, [isVisible]);

  const turn = useTurn();
  const hasPage = useRef(true);
  useEffect(() => {
    hasPage.current = true;
    return () => {
      hasPage.current = false;
    };
  }, []);

  // The same functions at every drawing, so that effects can use them, too.
  const control = useMemo(() => {
    const show = () => setVisibility(true);

    /**
     * Resolves when the sheet has left the screen, at once when it isn't there. It stays open when
     * the page goes first, so that what waits for it is dropped.
     */
    const hide = async (report?: PopupReport): Promise<void> => {
      setVisibility(current => (current === null ? null : false));
      if (report && newestPopup.current) {
        const eventName = AnalyticEvents.popup_closed;
        sendPopupAnalytics({eventName, ...newestPopup.current, ...report});
      }
      await turn.whenHidden();
      if (!hasPage.current) {
        await new Promise(() => {});
      }
    };

    const toggle = (shouldShow: boolean): void => {
      shouldShow ? show() : void hide();
    };
    return {show, hide, toggle};
  }, [turn]);

  const sheet: SheetControl = {isVisible, turn};
  return {...control, isVisible, sheet};
}

/*
 * Shows a general failure message with an optional "Try again" button and reports what the user
 * does with it. Two props can bring it up, `shouldDisplayError` and `isVisible`, but the dialog
 * keeps its own shown state, so it can close at once without waiting for its owner. Changes of the
 * two props are compared with the last seen values during render, and each change is applied to
 * the shown state once. Each way out calls the owner first, then hides the dialog, then sends the
 * event.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet} from 'react-native';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups, PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {type PopupAnalyticsParams, sendPopupAnalytics} from '@/services/analytics/controlAnalytics';
import {Dialog} from './Dialog';
import {DialogMessage} from './DialogMessage';
import {Modal, type SheetControl} from './modal/Modal';

interface SomethingWrongDialogProps extends Omit<SheetControl, 'isVisible'> {
  /** Reported with every event of the dialog. */
  screenName: string;
  /** Each change to true shows the dialog. */
  shouldDisplayError: boolean;
  /** Shows and hides the dialog at each change, unless it is null. */
  isVisible?: boolean | null;
  /**
   * Runs on "Try again", before the dialog hides.
   */
  onBtnPress?: () => void;
  /**
   * Runs for both the cross and the backdrop; the two differ just in the reported source.
   */
  onClosePressed?: () => void;
  hideTryAgain?: boolean;
}

/** The sheet for failures that have no dialog of their own. */
export function SomethingWrongDialog({
  screenName,
  shouldDisplayError,
  isVisible = false,
  onBtnPress,
  onClosePressed,
  hideTryAgain = false,
  ...sheet
}: SomethingWrongDialogProps) {
  // Seeds the state from both props, since a prop already true at mount brings no later change to
  // react to.
  const [isShown, setIsShown] = useState(isVisible === true || shouldDisplayError);
  const [lastWish, setLastWish] = useState(isVisible);
  // Setting state during render makes React render again before anything is drawn. The comparison
  // ends that loop, and it also keeps an unchanged true from reopening a dialog the user has
  // closed.
  if (isVisible !== lastWish) {
    setLastWish(isVisible);
    // Null leaves things as they are: going from true to null keeps an open dialog open, while
    // going from true to false hides it.
    setIsShown(isVisible ?? isShown);
  }
  const [hadError, setHadError] = useState(shouldDisplayError);
  if (shouldDisplayError !== hadError) {
    setHadError(shouldDisplayError);
    // The error going away does not hide the dialog. This block runs after the one above, so when
    // `isVisible` turns false and the error turns true in one render, the dialog shows.
    if (shouldDisplayError) {
      setIsShown(true);
    }
  }

  const report = (event: Omit<PopupAnalyticsParams, 'popupName' | 'screenName'>) =>
    sendPopupAnalytics({...event, screenName, popupName: AnalyticPopups.SOMETHING_WENT_WRONG});

  // An effect event reads the current `screenName` without being a dependency, so a new name alone
  // does not send a second report.
  const reportShown = useEffectEvent(() => report({eventName: AnalyticEvents.popup_shown}));
  // Follows the error flag, not the shown state: opening through `isVisible` alone sends no event
  // from here.
  useEffect(() => {
    if (shouldDisplayError) {
      reportShown();
    }
  }, [shouldDisplayError]);

  // Called while rendering, so it must return the handler and not do the work itself.
  const closeFrom = (source: string) => () => {
    onClosePressed?.();
    setIsShown(false);
    report({eventName: AnalyticEvents.popup_closed, source});
  };

  const handleTryAgain = () => {
    onBtnPress?.();
    setIsShown(false);
    report({
      eventName: AnalyticEvents.popup_main_cta_tapped,
      buttonText: PopupButtonText.TRY_AGAIN,
    });
  };

  return (
    <Modal
      {...sheet}
      displayName="SomethingWrongDialog"
      isVisible={isShown}
      onClose={closeFrom(PopupCloseSource.GRAY_AREA)}
    >
      <Dialog onClose={closeFrom(PopupCloseSource.X)}>
        <DialogMessage
          align="left"
          picture={IS_ORVELLO ? <icons.ErrorTriangleRoundIcon /> : <icons.IconSomethingWrongCat />}
          pictureStyle={!IS_ORVELLO && styles.cat}
          testIDs={{
            picture: automationIDs.somethingWrongDialogImg,
            title: automationIDs.somethingWrongDialogTitle,
            text: automationIDs.somethingWrongDialogSubtitle,
          }}
          text="something_went_wrong"
          title="oops"
        >
          {!hideTryAgain && (
            <Button
              mode="secondary"
              onPress={handleTryAgain}
              testID={automationIDs.somethingWrongDialogButton}
              triggerAnalytics={false}
            >
              try_again
            </Button>
          )}
        </DialogMessage>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({cat: {alignSelf: 'center'}});

import {useEffect, useEffectEvent, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups, PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {IS_ORVELLO, SCREEN_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {type PopupAnalyticsParams, sendPopupAnalytics} from '@/services/analytics/controlAnalytics';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Dialog} from './Dialog';
import {Modal, type SheetControl} from './modal/Modal';

interface SomethingWrongDialogProps extends Omit<SheetControl, 'isVisible'> {
  /** Reported with every event of the dialog. */
  screenName: string;
  /** Each change to true shows the dialog. */
  shouldDisplayError: boolean;
  /** Shows and hides the dialog at each change, unless it is null. */
  isVisible?: boolean | null;
  onBtnPress?: () => void;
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
  const [isShown, setIsShown] = useState(isVisible === true || shouldDisplayError);
  const [lastWish, setLastWish] = useState(isVisible);
  if (isVisible !== lastWish) {
    setLastWish(isVisible);
    setIsShown(isVisible ?? isShown);
  }

  const report = (event: Omit<PopupAnalyticsParams, 'popupName' | 'screenName'>) =>
    sendPopupAnalytics({...event, screenName, popupName: AnalyticPopups.SOMETHING_WENT_WRONG});

  const reportShown = useEffectEvent(() => report({eventName: AnalyticEvents.popup_shown}));
  useEffect(() => {
    if (shouldDisplayError) {
      setIsShown(true);
      reportShown();
    }
  }, [shouldDisplayError]);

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
      <Dialog containerStyle={styles.dialog} onClose={closeFrom(PopupCloseSource.X)}>
        <SvgView
          style={IS_ORVELLO ? styles.sign : styles.cat}
          svg={IS_ORVELLO ? <icons.ErrorTriangleRoundIcon /> : <icons.IconSomethingWrongCat />}
          testID={automationIDs.somethingWrongDialogImg}
        />
        <Text
          accessibilityRole="header"
          style={styles.title}
          testID={automationIDs.somethingWrongDialogTitle}
        >
          oops
        </Text>
        <Text style={styles.subtitle} testID={automationIDs.somethingWrongDialogSubtitle}>
          something_went_wrong
        </Text>
        {!hideTryAgain && (
          <>
            <View style={styles.separator} />
            <Button
              mode="secondary"
              onPress={handleTryAgain}
              style={styles.button}
              testID={automationIDs.somethingWrongDialogButton}
              triggerAnalytics={false}
            >
              try_again
            </Button>
          </>
        )}
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dialog: {alignItems: 'flex-start'},
  sign: {marginHorizontal: 24},
  cat: {alignSelf: 'center'},
  title: {...typography.title.DarkSemiBold, marginTop: 16, marginHorizontal: 24},
  subtitle: {...typography.body_medium.DarkGreyMedium, marginTop: 8, marginHorizontal: 24},
  separator: {
    width: SCREEN_WIDTH,
    height: 1,
    marginVertical: 24,
    backgroundColor: colors.athens_grey,
  },
  button: {alignSelf: 'stretch', marginHorizontal: 24},
});

import type {ReactElement, ReactNode} from 'react';
import {type ColorValue, StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useDialog} from '@/components/dialogs/useDialog';
import {AnalyticPopups, PopupButtonText} from '@/constants/analyticPopups';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {AccountSheet} from './AccountSheet';

interface Question {
  displayName: string;
  picture: ReactElement;
  title: TextKey;
  /** Explains the question. */
  text?: ReactNode;
  confirmTitle: TextKey;
  confirmIcon?: ReactElement;
  confirmColor?: ColorValue;
  /** The confirming button in analytics events. */
  confirmReport: string;
  /** Control identifiers. */
  ids: Record<
    'picture' | 'title' | 'cancel' | 'cancelTitle' | 'confirm' | 'confirmTitle',
    string
  > & {
    confirmIcon?: string;
  };
  /** Gets what resolves once the sheet has gone. */
  onConfirm: (hidden: Promise<void>) => void;
}

/** Asks before something that can't be undone at once. */
export function useQuestionDialog({
  displayName,
  picture,
  title,
  text,
  confirmTitle,
  confirmIcon,
  confirmColor,
  confirmReport,
  ids,
  onConfirm,
}: Question) {
  const {isVisible, sheet, hide, toggle} = useDialog({
    popup: {
      screenName: AnalyticScreens.settingsMyAccount,
      popupName: AnalyticPopups.CONFIRM_LOGOUT,
    },
  });
  const hasPictureRoom = useHasPictureRoom();
  const cancel = () =>
    void hide({
      eventName: AnalyticEvents.popup_secondary_cta_tapped,
      buttonText: PopupButtonText.CANCEL,
    });
  const confirm = () =>
    onConfirm(hide({eventName: AnalyticEvents.popup_main_cta_tapped, buttonText: confirmReport}));

  const dialog = (
    <AccountSheet
      {...sheet}
      buttons={{
        decline: {
          title: 'cancel',
          onPress: cancel,
          testID: ids.cancel,
          testIDTitle: ids.cancelTitle,
        },
        accept: {
          title: confirmTitle,
          leading: confirmIcon,
          customButtonColor: confirmColor,
          onPress: confirm,
          testID: ids.confirm,
          testIDLeading: ids.confirmIcon,
          testIDTitle: ids.confirmTitle,
        },
      }}
      displayName={displayName}
      onClose={source => void hide({source})}
    >
      {hasPictureRoom && <SvgView svg={picture} testID={ids.picture} />}
      <Text accessibilityRole="header" style={styles.title} testID={ids.title}>
        {title}
      </Text>
      {text}
    </AccountSheet>
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
});

import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups, PopupButtonText} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {typography} from '@/theme/typography';
import {AccountSheet} from './AccountSheet';

/** The phone's lock stayed shut. `onTryAgain` runs once the sheet has gone. */
export function useAuthErrorDialog(onTryAgain: () => void) {
  const {isVisible, sheet, hide, toggle} = useDialog({
    popup: {
      screenName: AnalyticScreens.settingsMyAccount,
      popupName: AnalyticPopups.CONFIRM_LOGOUT,
    },
  });
  const tryAgain = async () => {
    await hide({
      eventName: AnalyticEvents.popup_secondary_cta_tapped,
      buttonText: PopupButtonText.TRY_AGAIN,
    });
    onTryAgain();
  };

  const dialog = (
    <AccountSheet {...sheet} displayName="AuthErrorDialog" onClose={source => void hide({source})}>
      <SvgView
        svg={<icons.GenericError height={140} width={180} />}
        testID={automationIDs.myAccountDialogAuthErrorImage}
      />
      <Text
        accessibilityRole="header"
        style={styles.title}
        testID={automationIDs.myAccountDialogAuthErrorTitle}
      >
        auth_failed
      </Text>
      <Text style={styles.text} testID={automationIDs.myAccountDialogAuthErrorSubtitle}>
        auth_failed_subtitle
      </Text>
      <Button
        mode="secondary"
        onPress={tryAgain}
        style={styles.button}
        testID={automationIDs.myAccountDialogAuthErrorCancelButton}
        testIDTitle={automationIDs.myAccountDialogAuthErrorCancelTitle}
        triggerAnalytics={false}
      >
        try_again
      </Button>
    </AccountSheet>
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
  text: {...typography.body_medium.DarkGreyRegular, marginTop: 8, textAlign: 'center'},
  button: {alignSelf: 'stretch', marginTop: 24},
});

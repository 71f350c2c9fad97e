import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useDialog} from '@/components/dialogs/useDialog';
import {SVG} from '@/components/icons/SVG';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups, PopupButtonText} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {AccountSheet, ButtonPair, HALF_WIDTH} from './AccountSheet';

/** The first question before an account is deleted. `onAccept` runs once the sheet has gone. */
export function useDeleteDialog(onAccept: () => void) {
  const {isVisible, sheet, hide, toggle} = useDialog({
    popup: {
      screenName: AnalyticScreens.settingsMyAccount,
      popupName: AnalyticPopups.CONFIRM_LOGOUT,
    },
  });

  const cancel = () =>
    void hide({
      eventName: AnalyticEvents.popup_secondary_cta_tapped,
      buttonText: PopupButtonText.CANCEL,
    });
  const accept = async () => {
    await hide({
      eventName: AnalyticEvents.popup_main_cta_tapped,
      buttonText: PopupButtonText.DELETE,
    });
    onAccept();
  };

  const dialog = (
    <AccountSheet {...sheet} displayName="DeleteDialog" onClose={source => void hide({source})}>
      <SvgView
        svg={<SVG.IconDeleteAccount height={140} width={180} />}
        testID={automationIDs.myAccountDialogDeleteImage}
      />
      <Text
        accessibilityRole="header"
        style={styles.title}
        testID={automationIDs.myAccountDialogDeleteTitle}
      >
        delete_account_title
      </Text>
      <Text style={styles.text} testID={automationIDs.myAccountDialogWhyDeleteSubtitle}>
        delete_account_subtitle
      </Text>
      <Text style={styles.emphasis} testID={automationIDs.myAccountDialogWhyDeleteSubtitle}>
        delete_account_subtitle_2
      </Text>
      <ButtonPair>
        <Button
          {...HALF_WIDTH}
          mode="secondary"
          onPress={cancel}
          testID={automationIDs.myAccountDialogDeleteCancelButton}
          testIDTitle={automationIDs.myAccountDialogDeleteCancelTitle}
          triggerAnalytics={false}
        >
          cancel
        </Button>
        <Button
          {...HALF_WIDTH}
          customButtonColor={colors.red_form}
          onPress={accept}
          testID={automationIDs.myAccountDialogDeleteConfirmButton}
          testIDTitle={automationIDs.myAccountDialogDeleteConfirmTitle}
          triggerAnalytics={false}
        >
          delete
        </Button>
      </ButtonPair>
    </AccountSheet>
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
  text: {...typography.body_medium.DarkGreyRegular, marginTop: 12, textAlign: 'center'},
  emphasis: {...typography.body_medium.DarkSemiBold, textAlign: 'center'},
});

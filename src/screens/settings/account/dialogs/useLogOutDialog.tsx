import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {SVG} from '@/components/icons/SVG';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups, PopupButtonText} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {AccountSheet, ButtonPair, HALF_WIDTH} from './AccountSheet';
import {ModalEnum} from './ModalEnum';

/** Asks before it logs out. `onError` hears when that failed. */
export function useLogOutDialog(logOut: () => Promise<void>, onError: () => void) {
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
  const confirm = () => {
    logOut().catch(onError);
    void hide({
      eventName: AnalyticEvents.popup_main_cta_tapped,
      buttonText: PopupButtonText.LOG_OUT,
    });
  };

  const dialog = (
    <AccountSheet {...sheet} displayName={ModalEnum.logOut} onClose={source => void hide({source})}>
      <SvgView
        svg={<SVG.ImageLogout height={140} width={180} />}
        testID={automationIDs.myAccountDialogLogOutImage}
      />
      <Text
        accessibilityRole="header"
        style={styles.title}
        testID={automationIDs.myAccountDialogLogOutTitle}
      >
        log_out_confirm
      </Text>
      <ButtonPair>
        <Button
          {...HALF_WIDTH}
          mode="secondary"
          onPress={cancel}
          testID={automationIDs.myAccountDialogLogOutCancelButton}
          testIDTitle={automationIDs.myAccountDialogLogOutCancelTitle}
          triggerAnalytics={false}
        >
          cancel
        </Button>
        <Button
          {...HALF_WIDTH}
          leading={<icons.IconLogOut color={colors.white} height={20} width={20} />}
          onPress={confirm}
          testID={automationIDs.myAccountDialogLogOutConfirmButton}
          testIDLeading={automationIDs.myAccountDialogLogOutConfirmIcon}
          testIDTitle={automationIDs.myAccountDialogLogOutConfirmTitle}
          triggerAnalytics={false}
        >
          log_out
        </Button>
      </ButtonPair>
    </AccountSheet>
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, marginTop: 16, textAlign: 'center'},
});

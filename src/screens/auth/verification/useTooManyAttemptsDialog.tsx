import {Modal} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {AnalyticPopups, PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {VerificationCodeStatus} from '@/constants/analyticValues';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {AuthMessageDialog} from './AuthMessageDialog';

const POPUP = {
  screenName: AnalyticScreens.enterCode,
  errorType: VerificationCodeStatus.TOO_MANY_ATTEMPTS,
  popupName: AnalyticPopups.TOO_MANY_ATTEMPTS,
};

/** Asks to try again in an hour. The owner draws `dialog`. */
export function useTooManyAttemptsDialog() {
  const {isVisible, toggle, hide, sheet} = useDialog({popup: POPUP});
  const close = (source: string) => hide({eventName: AnalyticEvents.popup_closed, source});
  const confirm = () =>
    hide({eventName: AnalyticEvents.popup_main_cta_tapped, buttonText: PopupButtonText.OK});

  const dialog = (
    <Modal
      {...sheet}
      displayName="TooManyAttempts"
      onClose={() => close(PopupCloseSource.GRAY_AREA)}
    >
      <AuthMessageDialog
        image={<icons.IconTooManyAttempts />}
        onClose={() => close(PopupCloseSource.X)}
        positiveAction={{title: 'OK', action: confirm}}
        subtitle="try_again_in_hour"
        title="too_many_attempts"
      />
    </Modal>
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

import {Modal} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {AnalyticPopups, PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {VerificationCodeStatus} from '@/constants/analyticValues';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {AuthMessageDialog} from './AuthMessageDialog';
import {useReportedDialog} from './useReportedDialog';

const CONTEXT = {
  screenName: AnalyticScreens.enterCode,
  errorType: VerificationCodeStatus.TOO_MANY_ATTEMPTS,
  popupName: AnalyticPopups.TOO_MANY_ATTEMPTS,
};

/** Asks for patience. The owner draws `dialog`. */
export function useTooManyAttemptsDialog() {
  const {isDialogVisible, toggleDialog, hide} = useReportedDialog(CONTEXT);
  const close = (source: string) => hide({eventName: AnalyticEvents.popup_closed, source});
  const confirm = () =>
    hide({eventName: AnalyticEvents.popup_main_cta_tapped, buttonText: PopupButtonText.OK});

  const dialog = (
    <Modal
      displayName="TooManyAttempts"
      isVisible={isDialogVisible}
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
  return {isDialogVisible, toggleDialog, dialog};
}

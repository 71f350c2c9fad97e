/*
 * Provides the dialog for a number that cannot be verified, with one way on to retyping it and one
 * to support. The grey area, the X and the main button all end in handleClose, which calls
 * onRetypeNumberTap and hides the dialog. They differ only in the report given to hide.
 */
import {Modal} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {SVG} from '@/components/icons/SVG';
import {AnalyticPopups, PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {VerificationCodeStatus} from '@/constants/analyticValues';
import {IS_ORVELLO} from '@/constants/appConstants';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import type {PopupAnalyticsParams} from '@/services/analytics/controlAnalytics';
import {AuthMessageDialog} from './AuthMessageDialog';

/**
 * The part of the analytics that is the same however the dialog closes; hide receives the part
 * that varies.
 */
const POPUP = {
  screenName: AnalyticScreens.phoneVerification,
  errorType: VerificationCodeStatus.UNKNOWN_USER,
  popupName: AnalyticPopups.CANT_VERIFY,
};

interface IncorrectNumberOptions {
  onSupportTap?: () => void;
  /** Called however the dialog was closed, except by the support link. */
  onRetypeNumberTap?: () => void;
}

/** Says that no account has the number. The owner draws `dialog`. */
export function useIncorrectNumberDialog({
  onSupportTap,
  onRetypeNumberTap,
}: IncorrectNumberOptions = {}) {
  const {isVisible, toggle, hide, sheet} = useDialog({popup: POPUP});

  // A report names either a source, for a plain closing, or a buttonText, for the main button.
  const handleClose = (
    report: Pick<PopupAnalyticsParams, 'eventName' | 'source' | 'buttonText'>,
  ) => {
    onRetypeNumberTap?.();
    void hide(report);
  };
  const close = (source: string) => handleClose({eventName: AnalyticEvents.popup_closed, source});

  // The onClose here follows the spread, so it takes precedence over one in sheet and a tap
  // outside still leads to retyping.
  const dialog = (
    <Modal
      {...sheet}
      displayName="IncorrectNumber"
      onClose={() => close(PopupCloseSource.GRAY_AREA)}
    >
      <AuthMessageDialog
        image={<SVG.IconIncorrectNumber />}
        onClose={() => close(PopupCloseSource.X)}
        onSecondaryCta={() => {
          // Calls hide directly instead of handleClose; otherwise the user would be sent to
          // support and to retyping the number at once.
          onSupportTap?.();
          void hide({
            eventName: AnalyticEvents.popup_secondary_cta_tapped,
            buttonText: PopupButtonText.Contact_Velmo_Support,
          });
        }}
        positiveAction={{
          title: 'login_retype_number',
          action: () =>
            handleClose({
              eventName: AnalyticEvents.popup_main_cta_tapped,
              buttonText: PopupButtonText.RETYPE_NUMBER,
            }),
        }}
        subtitle={IS_ORVELLO ? 'login_login_with_orvello' : 'login_login_with_msk'}
        title="login_can't_verify_number"
        withSupport
      />
    </Modal>
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

/*
 * Runs the requests of the verification page and turns each failure into an alert, a dialog or a
 * silent reload of the user. handleRequest passes a rejection to handleErrors, which picks the
 * explanation and returns a status; that status travels back to handleRequest for analytics. The
 * wrong-code paths reach into the field through codeField to mark it or to focus it. reportStatus
 * and sendAnalytics stand outside the hook because the page uses them too.
 */
import {type RefObject, useRef} from 'react';
import {Keyboard} from 'react-native';
import {
  type AlertPreset,
  EXPIRED_CODE_ALERT,
  INCORRECT_CODE_ALERT,
  NEW_VERIFICATION_CODE_ALERT,
  RESET_PASSWORD_TOKEN_EXPIRED_ALERT,
  TOO_MANY_ATTEMPTS_ALERT,
} from '@/components/dialogs/alerts/presets';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {
  ApiResponseTypes,
  CodeSubmittedStatus,
  GeneralCodeStatus,
  VerificationCodeStatus,
} from '@/constants/analyticValues';
import {PhoneVerificationErrors} from '@/constants/apiConstants';
import {IS_KINDRA, IS_ORVELLO} from '@/constants/appConstants';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {RequestTypes} from '@/constants/verificationConstants';
import {useLoading} from '@/hooks/useLoading';
import {t} from '@/i18n/i18n';
import {Analytics} from '@/services/analytics/Analytics';
import {sendApiAnalyticEvent} from '@/services/analytics/controlAnalytics';
import {GENERATE_PHONE_CODE_ENDPOINT} from '@/services/api/requests/auth';
import {useStore} from '@/stores/useStore';
import {sleep} from '@/utils/sleep';
import {startAgainAtLogin} from '../shared/authNavigation';
import {isResetOver} from '../shared/isResetOver';
import {readRefusal} from '../shared/readRefusal';
import {useFailureDialog} from '../shared/useFailureDialog';
import {useScreenAlert} from '../shared/useScreenAlert';
import {logCodeEvent} from './models/codeLogs';
import {ForgotPasswordVerificationCode} from './models/ForgotPasswordVerificationCode';
import type {VerificationCodeModel} from './models/VerificationCodeModel';
import {useTooManyAttemptsDialog} from './useTooManyAttemptsDialog';
import type {VerificationCodeFieldHandle} from './VerificationCodeField';

/** ms between an answer and the alert about it */
const RESULT_DELAY = 500;

/** The message by which the server refuses further attempts. */
const TOO_MANY_WRONG_CODES = 'Too many verification attempts';

interface CodeRequestOptions {
  model: VerificationCodeModel;
  codeField: RefObject<VerificationCodeFieldHandle | null>;
  /**
   * Chooses only the subtitle of the new-code alert; the texts for failures go by the model's
   * class.
   */
  isForgotPassword?: boolean;
  openSupport: () => void;
}

/** Runs the requests of the page for codes, and explains their outcome. The page draws `dialogs`. */
export function useCodeRequests({
  model,
  codeField,
  isForgotPassword,
  openSupport,
}: CodeRequestOptions) {
  const {userStore} = useStore();
  const isPasswordReset = model instanceof ForgotPasswordVerificationCode;
  const loading = useLoading();
  const isFollowing = useRef(false);
  const {failureDialog, showFailure} = useFailureDialog();
  const tooManyAttempts = useTooManyAttemptsDialog();
  const {alert, showAlert} = useScreenAlert(AnalyticScreens.enterCode, openSupport);

  /** Shows the loader during a request and its failure afterwards. One request at a time. */
  const handleRequest = async (
    send: () => Promise<unknown>,
    type?: RequestTypes,
    isSilent = false,
  ): Promise<void> => {
    const request = send();
    if (isFollowing.current) {
      request.catch(() => {});
      return;
    }
    // The page's first request has no type and logs its own event.
    if (type) {
      logCodeEvent(model, type === RequestTypes.resendCode ? model.log.resend : model.log.submit);
    }
    // A silent request leaves both the loader and isFollowing alone.
    const cover = (isCovered: boolean) => {
      if (!isSilent) {
        isFollowing.current = isCovered;
        loading.toggleDialog(isCovered);
      }
    };
    cover(true);
    if (!isSilent) {
      reportStatus(ApiResponseTypes.processing);
    }
    try {
      await request;
      reportStatus(ApiResponseTypes.success);
    } catch (reason) {
      // Awaited, so the loader stays until the explanation has been shown, including the 500 ms
      // pause. The retry repeats the request with the same type and silence.
      const status = await handleErrors(reason, () => void handleRequest(send, type, isSilent));
      // A failed resend is no submitted code, so its status is not sent.
      if (type !== RequestTypes.resendCode) {
        sendAnalytics(status);
      }
    } finally {
      cover(false);
    }
  };

  /** Shows why a request failed. Returns the status for analytics. */
  const handleErrors = async (
    reason: unknown,
    sendAgain: () => void,
  ): Promise<string | undefined> => {
    // Without a status, 0 stands in, so the comparisons below work on a number.
    const {status = 0, url, error, message} = readRefusal(reason);
    const isBadRequest = status === PhoneVerificationErrors.BAD_REQUEST;
    if (isBadRequest && url?.includes(GENERATE_PHONE_CODE_ENDPOINT)) {
      // The number needs no code. If it was verified on another phone, the reloaded user leads on.
      await userStore.refreshUser().catch(() => {});
      return undefined;
    }
    // Delays every explanation below; the reload above shows none and needs no pause.
    await sleep(RESULT_DELAY);
    if (isBadRequest && message === TOO_MANY_WRONG_CODES) {
      return showTooManyAttempts(message);
    }
    if (status === PhoneVerificationErrors.TOO_MANY_REQUESTS) {
      return showTooManyAttempts(VerificationCodeStatus.TOO_MANY_ATTEMPTS);
    }
    // Has to be tested before the general bad request below. A bad request with InvalidOtpError
    // would otherwise be explained as an expired code.
    if (status === PhoneVerificationErrors.UNKNOWN_USER || error === 'InvalidOtpError') {
      return showWrongCode(
        {
          ...INCORRECT_CODE_ALERT,
          ...(isPasswordReset && {subtitle: 'retype_code_email'}),
          onHidden: focusCode,
        },
        AnalyticPopups.INVALID_CODE,
        CodeSubmittedStatus.INVALID,
      );
    }
    // Whatever bad request is left counts as an expired code: those for the code endpoint, too
    // many attempts and InvalidOtpError have returned by now.
    if (isBadRequest) {
      return showWrongCode(
        EXPIRED_CODE_ALERT,
        AnalyticPopups.EXPIRED_CODE,
        CodeSubmittedStatus.EXPIRED,
      );
    }
    if (isPasswordReset && isResetOver(status)) {
      showAlert(
        {...RESET_PASSWORD_TOKEN_EXPIRED_ALERT, onPositiveClick: startAgainAtLogin},
        AnalyticPopups.EXPIRED_TOKEN,
      );
    } else {
      showFailure(sendAgain);
    }
    // Returned for an ended reset as well as for a general failure. sendAnalytics drops this
    // status, so neither counts as a submitted code.
    return GeneralCodeStatus.NO_INTERNET;
  };

  const focusCode = () => codeField.current?.focus();

  // Returns the status it was given so that handleErrors can pass it on in one step. The mark set
  // here remains until the code is shortened or accepted.
  const showWrongCode = (preset: AlertPreset, popupName: string, status: string) => {
    logCodeEvent(model, model.log.incorrect);
    reportStatus(ApiResponseTypes.failed, preset.title && t(preset.title, ''));
    codeField.current?.setCorrect(false);
    showAlert(preset, popupName);
    return status;
  };

  // The text goes only into the report; the returned status is the same for both callers. Kindra
  // has a dialog of its own and leaves the field unmarked, while the other case marks the field
  // and shows an alert.
  const showTooManyAttempts = (errorText: string) => {
    const status = VerificationCodeStatus.TOO_MANY_ATTEMPTS;
    reportStatus(ApiResponseTypes.failed, errorText);
    Keyboard.dismiss();
    if (IS_KINDRA) {
      tooManyAttempts.toggleDialog(true);
    } else {
      codeField.current?.setCorrect(false);
      showAlert(TOO_MANY_ATTEMPTS_ALERT, AnalyticPopups.TOO_MANY_ATTEMPTS);
    }
    return status;
  };

  const showNewCodeAlert = () =>
    showAlert(
      {
        ...NEW_VERIFICATION_CODE_ALERT,
        ...(isForgotPassword && {subtitle: 'retype_code_email'}),
        onHidden: focusCode,
      },
      AnalyticPopups.NEW_VER_CODE,
    );

  const dialogs = (
    <>
      {alert}
      {tooManyAttempts.dialog}
      {loading.dialog}
      {failureDialog}
    </>
  );
  return {handleRequest, showNewCodeAlert, showFailure, loading, dialogs};
}

/**
 * Does nothing outside Orvello, so callers need not check the brand.
 */
export function reportStatus(response: string, errorText?: string): void {
  if (IS_ORVELLO) {
    sendApiAnalyticEvent(AnalyticEvents.phoneVerificationStatus, response, errorText);
  }
}

/**
 * Accepts undefined because handleErrors returns it when the number needs no code; nothing is sent
 * then.
 */
export function sendAnalytics(status?: string): void {
  if (status && status !== GeneralCodeStatus.NO_INTERNET) {
    void Analytics.sendEvent(AnalyticEvents.code_submitted, {
      submitCodeStatus: status,
      screenName: AnalyticScreens.enterCode,
    });
  }
}

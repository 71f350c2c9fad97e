import {useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';
import {Keyboard, StyleSheet, View} from 'react-native';
import {TextButton} from '@/components/common/TextButton';
import {
  type AlertPreset,
  EXPIRED_CODE_ALERT,
  INCORRECT_CODE_ALERT,
  NEW_VERIFICATION_CODE_ALERT,
  RESET_PASSWORD_TOKEN_EXPIRED_ALERT,
  TOO_MANY_ATTEMPTS_ALERT,
} from '@/components/dialogs/alerts/presets';
import {CoveringView} from '@/components/dialogs/sheetLayer/CoveringView';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {TextType} from '@/components/molecules/TappableText';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {
  ApiResponseTypes,
  CodeSubmittedStatus,
  GeneralCodeStatus,
  VerificationCodeStatus,
} from '@/constants/analyticValues';
import {PHONE_VERIFICATION_ANIMATION_DURATION} from '@/constants/animationConstants';
import {PhoneVerificationErrors} from '@/constants/apiConstants';
import {IS_KINDRA, IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity} from '@/constants/logVocabulary';
import {RequestTypes} from '@/constants/verificationConstants';
import {useLater} from '@/hooks/useLater';
import {useLoading} from '@/hooks/useLoading';
import {t} from '@/i18n/i18n';
import {Analytics} from '@/services/analytics/Analytics';
import {sendApiAnalyticEvent} from '@/services/analytics/controlAnalytics';
import {GENERATE_PHONE_CODE_ENDPOINT} from '@/services/api/requests/auth';
import {Logger} from '@/services/logger/Logger';
import {typography} from '@/theme/typography';
import {sleep} from '@/utils/sleep';
import {AuthTemplate} from '../shared/AuthTemplate';
import {startAgainAtLogin, useAuthNavigation, useAuthParams} from '../shared/authNavigation';
import {isResetOver} from '../shared/isResetOver';
import {readRefusal} from '../shared/readRefusal';
import {useFailureDialog} from '../shared/useFailureDialog';
import {useScreenAlert} from '../shared/useScreenAlert';
import {useSupportHeader} from '../shared/useSupportHeader';
import {createVerificationCodeModel, getPhone} from './createVerificationCodeModel';
import {ForgotPasswordVerificationCode} from './models/ForgotPasswordVerificationCode';
import {OrvelloLoginVerificationCode} from './models/OrvelloLoginVerificationCode';
import {OrvelloVerificationCode} from './models/OrvelloVerificationCode';
import {ResendCode} from './ResendCode';
import {useTooManyAttemptsDialog} from './useTooManyAttemptsDialog';
import {VerificationAnimation} from './VerificationAnimation';
import {VerificationCodeField, type VerificationCodeFieldHandle} from './VerificationCodeField';

/** ms between an answer and the alert about it */
const RESULT_DELAY = 500;

/** ms; when the next page has not come by then, the user can try again. */
const NEXT_PAGE_LIMIT = 10_000;

/** The message by which the server refuses further attempts. */
const TOO_MANY_WRONG_CODES = 'Too many verification attempts';

const backToLogin = {showLeftHeader: true, backTap: startAgainAtLogin};

/** The page for verification codes. Its model depends on what the code is for. */
export const VerificationCode = withStores(function VerificationCode({store}: StoreProps) {
  const navigation = useAuthNavigation();
  const params = useAuthParams('VerificationCode') ?? {};
  const {email, number, token, isLogin, isForgotPassword} = params;
  const phone = getPhone(params, store);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the parameters are a new object at each drawing; these are all that the model takes from them
  const model = useMemo(
    () => createVerificationCodeModel(params, store),
    [store, email, number, token, isLogin, phone],
  );
  const isPasswordReset = model instanceof ForgotPasswordVerificationCode;
  const codeField = useRef<VerificationCodeFieldHandle>(null);
  const [correct, setCorrect] = useState<boolean>();
  // The code is used up. Until the next page is there, nothing may be typed or tapped.
  const [isLeaving, setIsLeaving] = useState(false);
  const later = useLater();

  const {supportDialog, openSupport} = useSupportHeader({
    title: 'security_verification',
    enabled: model.useNavigationHeader,
    // Opened by the link in the e-mail, the page has none beneath it.
    ...(isPasswordReset && !navigation.canGoBack() && backToLogin),
  });
  const loading = useLoading();
  const isFollowing = useRef(false);
  const {failureDialog, showFailure} = useFailureDialog();
  const tooManyAttempts = useTooManyAttemptsDialog();
  const {alert, showAlert} = useScreenAlert(AnalyticScreens.enterCode, openSupport);

  const log = (event: QAEvent) => Logger.log(LogSeverity.INFO, model.log.tag, event);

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
    if (type) {
      log(type === RequestTypes.resendCode ? model.log.resend : model.log.submit);
    }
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
      const status = await handleErrors(reason, () => void handleRequest(send, type, isSilent));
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
    const {status = 0, url, error, message} = readRefusal(reason);
    const isBadRequest = status === PhoneVerificationErrors.BAD_REQUEST;
    if (isBadRequest && url?.includes(GENERATE_PHONE_CODE_ENDPOINT)) {
      // The number needs no code. If it was verified on another phone, the reloaded user leads on.
      await store.userStore.refreshUser().catch(() => {});
      return undefined;
    }
    await sleep(RESULT_DELAY);
    if (isBadRequest && message === TOO_MANY_WRONG_CODES) {
      return showTooManyAttempts(message);
    }
    if (status === PhoneVerificationErrors.TOO_MANY_REQUESTS) {
      return showTooManyAttempts(VerificationCodeStatus.TOO_MANY_ATTEMPTS);
    }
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
    return GeneralCodeStatus.NO_INTERNET;
  };

  const accept = () => {
    setIsLeaving(true);
    // Also runs when the page has closed by then.
    setTimeout(goOn, PHONE_VERIFICATION_ANIMATION_DURATION);
  };

  const goOn = async () => {
    setIsLeaving(true);
    loading.toggleDialog(true);
    try {
      await model.proceed();
      later(NEXT_PAGE_LIMIT, stay);
    } catch {
      stay();
    }
  };

  const stay = () => {
    setIsLeaving(false);
    loading.toggleDialog(false);
    showFailure(goOn);
  };

  const focusCode = () => codeField.current?.focus();

  const showWrongCode = (preset: AlertPreset, popupName: string, status: string) => {
    log(model.log.incorrect);
    reportStatus(ApiResponseTypes.failed, preset.title && t(preset.title, ''));
    codeField.current?.setCorrect(false);
    showAlert(preset, popupName);
    return status;
  };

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

  const requestCode = useEffectEvent((orvelloModel: OrvelloVerificationCode) => {
    log(QAEvents.SIGNUP_B2C_REQUEST_CODE);
    void handleRequest(() => orvelloModel.getVerificationCode(), undefined, true);
    reportStatus(ApiResponseTypes.pending);
  });
  useEffect(() => {
    if (model instanceof OrvelloVerificationCode && phone) {
      requestCode(model);
    }
  }, [model, phone]);

  const retypeNumber = () => {
    if (model.log.retypeNumber) {
      log(model.log.retypeNumber);
    }
    if (navigation.canGoBack()) {
      navigation.goBack();
    } else if (model instanceof OrvelloVerificationCode) {
      navigation.navigate('Login', {fromSignup: true, phone});
    } else if (model instanceof OrvelloLoginVerificationCode) {
      startAgainAtLogin();
    }
  };

  return (
    <AuthTemplate
      description={model.description}
      descriptionOptions={model.descriptionOptions}
      footer={
        IS_ORVELLO && !loading.isModalVisible && <VerificationAnimation isVerified={correct} />
      }
      title={model.title}
    >
      {model.log.retypeNumber && (
        <TextButton
          accessible
          onPress={retypeNumber}
          style={styles.retypeNumber}
          styleText={styles.retypeNumberText}
          testID={automationIDs.verificationCodeSubtitleButton}
          type={TextType.LINK}
        >
          login_retype_number
        </TextButton>
      )}
      <View style={styles.code}>
        <VerificationCodeField
          // A new number starts with an empty field.
          key={phone}
          ref={codeField}
          correct={correct}
          handleRequest={handleRequest}
          model={model}
          onAccepted={accept}
          sendAnalytics={sendAnalytics}
          setCorrect={setCorrect}
        />
      </View>
      <ResendCode
        key={phone}
        clearCode={() => codeField.current?.setValue('')}
        handleRequest={handleRequest}
        model={model}
        showAlert={showNewCodeAlert}
        style={styles.resend}
      />
      {alert}
      {supportDialog}
      {tooManyAttempts.dialog}
      {isLeaving && !loading.isModalVisible && (
        <CoveringView label={t('loading')}>{null}</CoveringView>
      )}
      {loading.dialog}
      {failureDialog}
    </AuthTemplate>
  );
});

function reportStatus(response: string, errorText?: string): void {
  if (IS_ORVELLO) {
    sendApiAnalyticEvent(AnalyticEvents.phoneVerificationStatus, response, errorText);
  }
}

function sendAnalytics(status?: string): void {
  if (status && status !== GeneralCodeStatus.NO_INTERNET) {
    void Analytics.sendEvent(AnalyticEvents.code_submitted, {
      submitCodeStatus: status,
      screenName: AnalyticScreens.enterCode,
    });
  }
}

const styles = StyleSheet.create({
  retypeNumber: {alignSelf: 'flex-start', marginTop: 8, paddingVertical: 4},
  retypeNumberText: typography.body_medium.PrimarySemiBold,
  code: {marginTop: 24},
  resend: {alignSelf: 'flex-start', marginTop: 24},
});

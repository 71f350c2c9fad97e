import {useFocusEffect} from '@react-navigation/native';
import {useCallback, useMemo, useRef} from 'react';
import type {TextInputInstance} from 'react-native';
import {TOO_MANY_ATTEMPTS_ALERT} from '@/components/dialogs/alerts/presets';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {GeneralCodeStatus, VerificationCodeStatus} from '@/constants/analyticValues';
import {PhoneVerificationErrors} from '@/constants/apiConstants';
import {IS_ORVELLO} from '@/constants/appConstants';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {useLater} from '@/hooks/useLater';
import {useLanguageSwitch} from '@/screens/common/useLanguageSwitch';
import {Logger} from '@/services/logger/Logger';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {KindraAuthStore} from '@/stores/auth/KindraAuthStore';
import {unawaited} from '@/utils/unawaited';
import {AuthTemplate} from '../shared/AuthTemplate';
import {startAgainAtLogin, useAuthNavigation, useAuthParams} from '../shared/authNavigation';
import {readRefusal} from '../shared/readRefusal';
import {useFailureDialog} from '../shared/useFailureDialog';
import {useScreenAlert} from '../shared/useScreenAlert';
import {useSupportHeader} from '../shared/useSupportHeader';
import {useAccountExistsDialog} from '../signup/useAccountExistsDialog';
import {useIncorrectNumberDialog} from '../verification/useIncorrectNumberDialog';
import {useTooManyAttemptsDialog} from '../verification/useTooManyAttemptsDialog';
import {PhoneNumberForm} from './PhoneNumberForm';
import {
  KindraLoginVerificationPhoneInput,
  OrvelloUpdatePhoneVerificationInput,
} from './phoneInputModels';

/** ms */
const FOCUS_DELAY = 500;

/** Asks for a phone number: to sign in, or, in the brand with passwords, to add it to the account. */
export const Login = withStores(function Login({store}: StoreProps) {
  const {authStore, userStore} = store;
  const navigation = useAuthNavigation();
  const {fromSignup: isSignup = false, phone} = useAuthParams('Login') ?? {};
  const phoneInput = useRef<TextInputInstance>(null);
  const later = useLater();
  // biome-ignore lint/correctness/useExhaustiveDependencies: a record that is loaded meanwhile must not replace what the user is typing
  const model = useMemo(() => {
    if (authStore instanceof KindraAuthStore) {
      return new KindraLoginVerificationPhoneInput(authStore);
    }
    const recorded = isSignup ? phone : userStore.currentUser?.phone || phone;
    return new OrvelloUpdatePhoneVerificationInput(authStore, {phone: recorded});
  }, [authStore, isSignup, phone]);

  const close = () => {
    if (!isSignup) {
      Logger.log(LogSeverity.INFO, LogTag.LOGIN_B2C, QAEvents.LOGIN_B2C_UPDATE_PHONE_SKIPPED);
      unawaited('Storing the choice', authStore.setIsSkippedPhoneAddition(true));
    } else if (navigation.canGoBack()) {
      navigation.goBack();
    }
  };
  const {supportDialog, openSupport} = useSupportHeader({
    title: 'security_verification_header',
    enabled: IS_ORVELLO,
    backTap: close,
    customIconLeft: 'IconClose',
    showLeftHeader: true,
  });
  const {alert, showAlert} = useScreenAlert(AnalyticScreens.phoneVerification, openSupport);
  const {failureDialog, showFailure} = useFailureDialog();
  const incorrectNumber = useIncorrectNumberDialog({onSupportTap: openSupport});
  const tooManyAttempts = useTooManyAttemptsDialog();
  const focusInput = useCallback(() => phoneInput.current?.focus(), []);
  const accountExists = useAccountExistsDialog({
    onTryAgain: focusInput,
    onLogin: startAgainAtLogin,
  });
  const language = useLanguageSwitch();

  useFocusEffect(useCallback(() => later(FOCUS_DELAY, focusInput), [later, focusInput]));

  const explainRefusal = (reason: unknown): string => {
    focusInput();
    const {status = 0} = readRefusal(reason);
    switch (status) {
      case PhoneVerificationErrors.UNKNOWN_USER:
        incorrectNumber.toggleDialog(true);
        return VerificationCodeStatus.UNKNOWN_USER;
      case PhoneVerificationErrors.BAD_REQUEST:
        tooManyAttempts.toggleDialog(true);
        return VerificationCodeStatus.TOO_MANY_ATTEMPTS;
      case PhoneVerificationErrors.DUPLICATE_USER:
        accountExists.toggleDialog(true);
        return VerificationCodeStatus.DUPLICATE_USER;
      case PhoneVerificationErrors.TOO_MANY_REQUESTS:
        showAlert(TOO_MANY_ATTEMPTS_ALERT, AnalyticPopups.TOO_MANY_ATTEMPTS);
        break;
      default:
        showFailure();
    }
    return GeneralCodeStatus.NO_INTERNET;
  };

  return (
    <AuthTemplate
      description={IS_ORVELLO ? 'security_verification_description' : 'login_description'}
      title="login_title"
    >
      <PhoneNumberForm
        ref={phoneInput}
        errorHandler={explainRefusal}
        isSignup={isSignup}
        languageSwitchEnabled={FirebaseRCService.getFeatureFlags().isLanguageSwitchEnabled ?? false}
        model={model}
        onChangeLanguage={language.open}
      />
      {alert}
      {supportDialog}
      {incorrectNumber.dialog}
      {tooManyAttempts.dialog}
      {accountExists.dialog}
      {language.dialogs}
      {failureDialog}
    </AuthTemplate>
  );
});

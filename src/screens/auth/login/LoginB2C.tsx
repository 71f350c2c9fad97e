import {when} from 'mobx';
import {useRef, useState} from 'react';
import {Keyboard, StyleSheet, type TextInputInstance, View} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {INCORRECT_LOGIN_ALERT, TOO_MANY_ATTEMPTS_ALERT} from '@/components/dialogs/alerts/presets';
import {FieldTypes} from '@/components/fields/FieldTypes';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {DOUBLE_TAP_DURATION} from '@/constants/animationConstants';
import {ErrorCodes, PhoneVerificationErrors} from '@/constants/apiConstants';
import {BASE_API_TIMEOUT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {smallLink} from '@/theme/smallLink';
import {typography} from '@/theme/typography';
import {toE164} from '@/utils/phoneNumbers';
import {LOGIN_FORM_STEPS, LoginForm} from '../forms/LoginForm';
import {useAuthNavigation} from '../shared/authNavigation';
import {FormPage} from '../shared/FormPage';
import {getOrvelloAuth} from '../shared/getOrvelloAuth';
import {readRefusal} from '../shared/readRefusal';
import {useFailureDialog} from '../shared/useFailureDialog';
import {useScreenAlert} from '../shared/useScreenAlert';
import {useSupportHeader} from '../shared/useSupportHeader';
import {OrvelloLoginVerificationCode} from '../verification/models/OrvelloLoginVerificationCode';
import {useIncorrectNumberDialog} from '../verification/useIncorrectNumberDialog';
import {LoginPages} from './LoginPages';

/** ms; loading the user takes up to three requests. */
const LONGEST_LOAD = 3 * BASE_API_TIMEOUT;

/** Signs in by e-mail address and password, or by phone number and code. */
export const LoginB2C = withStores(function LoginB2C({store}: StoreProps) {
  const authStore = getOrvelloAuth(store);
  const navigation = useAuthNavigation();
  const [form] = useState(() => new LoginForm());
  const [codeModel] = useState(() => new OrvelloLoginVerificationCode(authStore));
  const {step, country, emailOrPhone, password} = form;
  const isPasswordStep = step.value === LOGIN_FORM_STEPS.PASSWORD;
  const addressAcceptedAt = useRef(-DOUBLE_TAP_DURATION);
  const passwordInput = useRef<TextInputInstance>(null);

  const goBack = () => {
    if (form.step.value === LOGIN_FORM_STEPS.PASSWORD) {
      form.setStepStage(LOGIN_FORM_STEPS.INITIAL_INPUT);
    } else if (navigation.canGoBack()) {
      navigation.goBack();
    }
  };
  const {supportDialog, openSupport} = useSupportHeader({
    title: 'login_header',
    headerTitleStyle: typography.title.PrimarySemiBold,
    backTap: goBack,
  });
  const {failureDialog, showFailure} = useFailureDialog();
  const {alert, showAlert} = useScreenAlert(AnalyticScreens.phoneVerification, openSupport);

  /** For alerts after which the user types the password again. */
  const retypePassword = {
    onPositiveClick: () => password.setValue('', {dirty: false}),
    onHidden: () => passwordInput.current?.focus(),
  };
  const clearEntry = () => {
    emailOrPhone.setValue('');
    form.clearDirty();
  };
  const incorrectNumber = useIncorrectNumberDialog({
    onSupportTap: openSupport,
    onRetypeNumberTap: clearEntry,
  });

  /** Runs a request while the page is covered. */
  const request = async (run: () => Promise<void>) => {
    authStore.setLoader(true);
    try {
      await run();
    } catch (reason) {
      explainRefusal(readRefusal(reason).status);
    } finally {
      authStore.setLoader(false);
    }
  };

  const explainRefusal = (status?: number) => {
    if (status === PhoneVerificationErrors.TOO_MANY_REQUESTS) {
      showAlert({...TOO_MANY_ATTEMPTS_ALERT, ...retypePassword}, AnalyticPopups.TOO_MANY_ATTEMPTS);
    } else if (status !== ErrorCodes.UNAUTHORIZED && status !== ErrorCodes.NOT_FOUND) {
      showFailure();
    } else if (emailOrPhone.type === FieldTypes.email) {
      log(QAEvents.LOGIN_B2C_EMAIL_PASSWORD_LOGIN_INCORRECT);
      showAlert({...INCORRECT_LOGIN_ALERT, ...retypePassword}, AnalyticPopups.CANT_VERIFY);
    } else {
      log(QAEvents.LOGIN_B2C_PHONE_LOGIN_INCORRECT);
      incorrectNumber.toggleDialog(true);
    }
  };

  const signIn = () =>
    request(async () => {
      log(QAEvents.LOGIN_B2C_EMAIL_PASSWORD_LOGIN);
      await authStore.signin({email: emailOrPhone.value ?? '', password: password.value ?? ''});
      // The page stays covered until the app knows its user and moves on.
      await when(() => !authStore.loader || !!store.userStore.currentUser?.userId, {
        timeout: LONGEST_LOAD,
      }).catch(() => {});
      if (!store.userStore.currentUser?.userId) {
        showFailure();
      }
    });

  const requestCode = () =>
    request(async () => {
      log(QAEvents.LOGIN_B2C_PHONE_LOGIN);
      log(QAEvents.LOGIN_B2C_REQUEST_CODE);
      const number = toE164(emailOrPhone.value ?? '', country.code) ?? '';
      codeModel.setPhone(number);
      await codeModel.getVerificationCode();
      navigation.navigate('VerificationCode', {isLogin: true, number});
      clearEntry();
    });

  const goOn = async () => {
    // The second tap of a double tap must not report a missing password.
    if (!password.value && performance.now() - addressAcceptedAt.current < DOUBLE_TAP_DURATION) {
      return;
    }
    Keyboard.dismiss();
    for (const field of [emailOrPhone, step, country, password]) {
      field.clearFocus();
    }
    if (!form.validate()) {
      return;
    }
    if (isPasswordStep) {
      await signIn();
    } else if (emailOrPhone.type === FieldTypes.email) {
      form.setStepStage(LOGIN_FORM_STEPS.PASSWORD);
      form.clearDirty();
      addressAcceptedAt.current = performance.now();
    } else {
      await requestCode();
    }
  };

  const resetPassword = () =>
    request(async () => {
      log(QAEvents.FORGOT_PASSWORD_B2C_REQUEST_CODE, LogTag.FORGOT_PASSWORD_B2C);
      const typedEmail = emailOrPhone.value ?? '';
      const {email = typedEmail, token} = (await authStore.forgotPassword({email: typedEmail}))
        .data;
      if (!token) {
        throw new Error('The answer names no password reset to go on with');
      }
      navigation.navigate('ForgotPassword', {email, token});
    });

  return (
    <FormPage
      footer={
        <View style={styles.footer}>
          <Button onPress={goOn} testID={automationIDs.logIn}>
            next
          </Button>
          <LinkText
            onPress={() => navigation.replace('Signup')}
            style={styles.link}
            testID={automationIDs.createAccount}
          >
            create_account
          </LinkText>
        </View>
      }
    >
      <LoginPages
        form={form}
        onForgotPassword={resetPassword}
        onSubmit={goOn}
        passwordInput={passwordInput}
      />
      <BlockingLoader visible={authStore.loader} />
      {alert}
      {supportDialog}
      {incorrectNumber.dialog}
      {failureDialog}
    </FormPage>
  );
});

const log = (event: QAEvent, tag: LogTag = LogTag.LOGIN_B2C) =>
  Logger.log(LogSeverity.INFO, tag, event);

const styles = StyleSheet.create({
  footer: {gap: 16},
  link: {...smallLink, alignSelf: 'center', paddingVertical: 4},
});

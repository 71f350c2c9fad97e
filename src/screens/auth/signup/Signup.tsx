import {useRef, useState} from 'react';
import {
  Keyboard,
  type ScrollViewInstance,
  StyleSheet,
  type TextInputInstance,
  useWindowDimensions,
  View,
  type ViewStyle,
} from 'react-native';
import {orvelloAnalytics} from '@/brands/orvello/analytics';
import {LinkText} from '@/components/atoms/LinkText';
import {Text} from '@/components/common/Text';
import {AlertTypes} from '@/components/dialogs/alerts/AlertTypes';
import {TOO_MANY_ATTEMPTS_ALERT} from '@/components/dialogs/alerts/presets';
import {useCountryDialog} from '@/components/dialogs/useCountryDialog';
import {FormTextField} from '@/components/fields/FormTextField';
import {PasswordTextField} from '@/components/fields/PasswordTextField';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {ApiResponseTypes, ButtonEventTypes} from '@/constants/analyticValues';
import {
  AccountExists,
  ErrorCodes,
  PhoneVerificationErrors,
  SignupErrors,
} from '@/constants/apiConstants';
import {automationIDs} from '@/constants/automationIDs';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {DEFAULT_COUNTRY_COUNTRYPICKER} from '@/constants/verificationConstants';
import {useLater} from '@/hooks/useLater';
import {useLoading} from '@/hooks/useLoading';
import {useTranslation} from '@/i18n/useTranslation';
import {sendApiAnalyticEvent, sendButtonAnalyticEvent} from '@/services/analytics/controlAnalytics';
import type {SignupFields} from '@/services/api/requests/auth';
import {Logger} from '@/services/logger/Logger';
import {smallLink} from '@/theme/smallLink';
import {typography} from '@/theme/typography';
import type {Country} from '@/utils/countries';
import {prepareDataForLogging} from '@/utils/masking';
import {toE164} from '@/utils/phoneNumbers';
import {calcWidth} from '@/utils/sizeUtils';
import {SignupForm} from '../forms/SignupForm';
import {startAgainAt, useAuthNavigation} from '../shared/authNavigation';
import {ConsentText} from '../shared/ConsentText';
import {FormPage} from '../shared/FormPage';
import {getOrvelloAuth} from '../shared/getOrvelloAuth';
import {readRefusal} from '../shared/readRefusal';
import {useFailureDialog} from '../shared/useFailureDialog';
import {useScreenAlert} from '../shared/useScreenAlert';
import {useSupportHeader} from '../shared/useSupportHeader';
import {type AccountExistsKind, useAccountExistsDialog} from './useAccountExistsDialog';
import {useLeaveQuestion} from './useLeaveQuestion';

const {AnalyticEvents, AnalyticScreens} = orvelloAnalytics;

/** For the label above an input, also in the largest letters. */
const LABEL_ROOM = 64;

/** Creates an account. The next page verifies its phone number. */
export const Signup = withStores(function Signup({store}: StoreProps) {
  const navigation = useAuthNavigation();
  const {fontScale} = useWindowDimensions();
  const [form] = useState(() => new SignupForm());
  const {first_name, last_name, country, phone, email, password} = form;
  const scrollView = useRef<ScrollViewInstance>(null);
  const firstNameInput = useRef<TextInputInstance>(null);
  const lastNameInput = useRef<TextInputInstance>(null);
  const phoneInput = useRef<TextInputInstance>(null);
  const emailInput = useRef<TextInputInstance>(null);
  const passwordInput = useRef<TextInputInstance>(null);
  const inputs = [
    {field: first_name, input: firstNameInput},
    {field: last_name, input: lastNameInput},
    {field: phone, input: phoneInput},
    {field: email, input: emailInput},
    {field: password, input: passwordInput},
  ];
  const later = useLater();
  const isCreated = useRef(false);
  const {question} = useLeaveQuestion(
    () => !isCreated.current && form.requiredFields.some(name => form.value[name]),
  );

  const {supportDialog, openSupport} = useSupportHeader({title: 'signup_header'});
  const {t} = useTranslation();
  const loading = useLoading();
  const {failureDialog, showFailure} = useFailureDialog();
  const {alert, showAlert} = useScreenAlert(AnalyticScreens.signUp, openSupport);
  const goToLogin = () => navigation.navigate('LoginB2C', undefined, {pop: true});
  const accountExists = useAccountExistsDialog({
    onLogin: goToLogin,
    onTryAgain: kind => {
      const inputs = {
        [AccountExists.DuplicateUserEmail]: emailInput,
        [AccountExists.DuplicateUserPhone]: phoneInput,
      };
      if (kind) {
        inputs[kind].current?.focus();
      }
    },
  });

  const chooseCountry = (chosen: Country) => {
    phone.setValue('', {dirty: false});
    country.setCode(chosen);
    phone.setCountryCode(chosen);
    sendButtonAnalyticEvent('select_region', ButtonEventTypes.primary);
    later(500, () => phoneInput.current?.focus());
  };
  const countries = useCountryDialog(DEFAULT_COUNTRY_COUNTRYPICKER, chooseCountry);

  const leaveFields = () => {
    // Without a screen keyboard the focus must stay: dialogs return it when they close.
    if (Keyboard.isVisible()) {
      Keyboard.dismiss();
    }
    for (const {field} of inputs) {
      field.clearFocus();
    }
  };

  /** With large letters it can be out of sight, and so is what it says. */
  const showFirstError = () => {
    const faulty = inputs.find(({field}) => !field.isValid);
    const content = scrollView.current?.getInnerViewRef();
    if (content) {
      faulty?.input.current?.measureLayout(content, (_, top) =>
        scrollView.current?.scrollTo({y: top - LABEL_ROOM}),
      );
    }
  };

  const openCountries = () => {
    leaveFields();
    countries.toggleModal(true);
  };

  const createAccount = async () => {
    leaveFields();
    const number = toE164(phone.value ?? '', phone.countryCode);
    if (!form.validate() || !number) {
      showFirstError();
      return;
    }
    const fields: SignupFields = {
      first_name: first_name.value ?? '',
      last_name: last_name.value ?? '',
      phone: number,
      email: email.value?.toLowerCase() ?? '',
      password: password.value ?? '',
    };
    Logger.log(
      LogSeverity.INFO,
      LogTag.SIGNUP_B2C,
      QAEvents.SIGNUP_B2C_FORM_SUBMIT,
      `signup form submission, details: ${JSON.stringify(prepareDataForLogging(fields))}`,
    );
    loading.toggleDialog(true);
    try {
      await getOrvelloAuth(store).signup(fields);
      isCreated.current = true;
      startAgainAt({name: 'VerificationCode', params: {email: email.value, number}});
    } catch (reason) {
      explainRefusal(reason);
    } finally {
      loading.toggleDialog(false);
    }
  };

  const explainRefusal = (reason: unknown) => {
    const {status, message, error, errors: [wrongField] = []} = readRefusal(reason);
    if (status === PhoneVerificationErrors.TOO_MANY_REQUESTS) {
      const subtitle = message && {subtitle: message, subTitleTranslated: false};
      showAlert({...TOO_MANY_ATTEMPTS_ALERT, ...subtitle}, AnalyticPopups.TOO_MANY_ATTEMPTS);
    } else if (status === SignupErrors.DuplicateAccount) {
      reportRefusal();
      accountExists.setAccountExists(isAccountExistsKind(error) ? error : undefined);
      accountExists.toggleDialog(true);
    } else if (status === ErrorCodes.BAD_REQUEST && error) {
      showRefusal(message);
    } else if (status === ErrorCodes.BAD_REQUEST && wrongField) {
      markWrongFields(wrongField);
    } else {
      showFailure();
    }
  };

  const showRefusal = (message?: string) => {
    reportRefusal(message);
    showAlert(
      {
        type: AlertTypes.Error,
        title: 'error',
        icon: <icons.IconAlertTriangle />,
        subtitle: message,
        subTitleTranslated: false,
      },
      AnalyticPopups.VALIDATION_ERROR,
    );
  };

  const markWrongFields = ({dataPath, message}: {dataPath: string; message: string}) => {
    const wrongFields = [first_name, last_name, country, phone, email, password].filter(
      ({type}) => type && dataPath.includes(type),
    );
    for (const field of wrongFields) {
      field.setError(message);
      reportRefusal(message);
    }
    if (wrongFields.length === 0) {
      showRefusal(message);
    } else {
      showFirstError();
    }
  };

  /** Fields stand side by side while their texts, at the size that the user has chosen, have room. */
  const takeWidth = (width: number): ViewStyle => ({
    flexBasis: width * fontScale,
    flexGrow: 1,
    flexShrink: 1,
  });

  return (
    <FormPage
      scrollView={scrollView}
      footer={
        <View style={styles.footer}>
          <Button onPress={createAccount} testID={automationIDs.createAccount}>
            create_account
          </Button>
          <View style={styles.logIn}>
            <Text
              style={typography.body_medium.DarkGreyMedium}
              testID={automationIDs.alreadyHaveAnAccount}
            >
              already_have_an_account
            </Text>
            <LinkText onPress={goToLogin} style={styles.logInLink} testID={automationIDs.logIn}>
              log_in
            </LinkText>
          </View>
        </View>
      }
    >
      <View style={styles.fields}>
        <View style={styles.row}>
          <FormTextField
            ref={firstNameInput}
            autoComplete="given-name"
            field={first_name}
            onSubmitEditing={() => lastNameInput.current?.focus()}
            style={takeWidth(120)}
            submitBehavior="submit"
          />
          <FormTextField
            ref={lastNameInput}
            autoComplete="family-name"
            field={last_name}
            onSubmitEditing={() => phoneInput.current?.focus()}
            style={takeWidth(120)}
            submitBehavior="submit"
          />
        </View>
        <View style={styles.row}>
          <FormTextField
            aria-expanded={countries.isVisible}
            disabled
            field={country}
            onTap={openCountries}
            style={takeWidth(120)}
          />
          <FormTextField
            ref={phoneInput}
            autoComplete="tel"
            field={phone}
            onSubmitEditing={() => emailInput.current?.focus()}
            style={takeWidth(190)}
            submitBehavior="submit"
          />
        </View>
        <FormTextField
          ref={emailInput}
          autoComplete="email"
          field={email}
          onSubmitEditing={() => passwordInput.current?.focus()}
          submitBehavior="submit"
        />
        <PasswordTextField ref={passwordInput} autoComplete="new-password" field={password} />
      </View>
      <ConsentText>
        {t('by_tapping_create_account', {
          privacy_policy: t('privacy_policy'),
          terms_of_use: t('terms_of_use'),
        })}
      </ConsentText>
      {alert}
      {loading.dialog}
      {countries.list}
      {supportDialog}
      {accountExists.dialog}
      {failureDialog}
      {question}
    </FormPage>
  );
});

const reportRefusal = (errorText?: string) =>
  sendApiAnalyticEvent(AnalyticEvents.registration, ApiResponseTypes.failed, errorText);

const isAccountExistsKind = (error?: string): error is AccountExistsKind =>
  error !== undefined && error in AccountExists;

const styles = StyleSheet.create({
  fields: {gap: 20},
  row: {flexDirection: 'row', flexWrap: 'wrap', columnGap: calcWidth(12), rowGap: 20},
  footer: {gap: 12},
  logIn: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    columnGap: 6,
  },
  logInLink: {...smallLink, paddingVertical: 8},
});

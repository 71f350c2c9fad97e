import {observer} from 'mobx-react-lite';
import type {Ref} from 'react';
import {StyleSheet, type TextInputInstance, View} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {Text} from '@/components/common/Text';
import {useCountryDialog} from '@/components/dialogs/useCountryDialog';
import {FieldError} from '@/components/fields/FieldError';
import {FieldLabel} from '@/components/fields/FieldLabel';
import {FieldTypes} from '@/components/fields/FieldTypes';
import {FormTextField} from '@/components/fields/FormTextField';
import {PasswordTextField} from '@/components/fields/PasswordTextField';
import {ButtonEventTypes} from '@/constants/analyticValues';
import {automationIDs} from '@/constants/automationIDs';
import {DEFAULT_COUNTRY_COUNTRYPICKER} from '@/constants/verificationConstants';
import {exists, t} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {sendButtonAnalyticEvent} from '@/services/analytics/controlAnalytics';
import {smallLink} from '@/theme/smallLink';
import {typography} from '@/theme/typography';
import type {Country} from '@/utils/countries';
import {calcWidth} from '@/utils/sizeUtils';
import {LOGIN_FORM_STEPS, type LoginForm} from '../forms/LoginForm';
import {SlidingPage} from '../shared/SlidingPage';

interface LoginPagesProps {
  form: LoginForm;
  passwordInput: Ref<TextInputInstance>;
  onSubmit: () => void;
  onForgotPassword: () => void;
}

/** Step 1 asks for e-mail or phone, step 2 for the password. */
export const LoginPages = observer(function LoginPages({
  form,
  passwordInput,
  onSubmit,
  onForgotPassword,
}: LoginPagesProps) {
  const steps: string[] = Object.values(LOGIN_FORM_STEPS);
  return (
    <SlidingPage index={steps.indexOf(form.step.value ?? '')}>
      {form.step.value === LOGIN_FORM_STEPS.PASSWORD ? (
        <>
          <Text accessibilityRole="header" style={styles.title}>
            enter_your_password
          </Text>
          <PasswordTextField
            ref={passwordInput}
            autoComplete="current-password"
            autoFocus
            field={form.password}
            onSubmitEditing={onSubmit}
            returnKeyType="go"
            // The second tap of a double tap on the address's return key must not take the focus away.
            submitBehavior="submit"
          />
          <LinkText
            onPress={onForgotPassword}
            style={styles.forgotPassword}
            testID={automationIDs.createAccount}
          >
            forgot_password
          </LinkText>
        </>
      ) : (
        <>
          <Text accessibilityRole="header" style={styles.title}>
            use_your_email_or_phone
          </Text>
          <EmailOrPhone form={form} onSubmit={onSubmit} />
        </>
      )}
    </SlidingPage>
  );
});

/** One field for both. A field for the country appears beside a phone number. */
const EmailOrPhone = observer(function EmailOrPhone({
  form: {country, emailOrPhone},
  onSubmit,
}: Pick<LoginPagesProps, 'form' | 'onSubmit'>) {
  useTranslation();
  const countries = useCountryDialog(DEFAULT_COUNTRY_COUNTRYPICKER, (chosen: Country) => {
    country.setCode(chosen);
    emailOrPhone.setCountryCode(chosen);
    sendButtonAnalyticEvent('select_region', ButtonEventTypes.primary);
  });
  const isPhone = emailOrPhone.type === FieldTypes.phone;
  const {error, dirty, isFocused} = emailOrPhone;
  const shownError = dirty && !isFocused ? error : null;

  return (
    <View>
      {FieldLabel(t('label.email_phone'), isFocused, error)}
      <View style={styles.boxes}>
        {isPhone && (
          <FormTextField
            aria-expanded={countries.isVisible}
            containerStyle={styles.countryBox}
            disabled
            field={country}
            hideError
            hideLabel
            onTap={() => countries.toggleModal(true)}
            style={styles.country}
          />
        )}
        <FormTextField
          autoComplete="username"
          containerStyle={isPhone && styles.numberBox}
          field={emailOrPhone}
          hideError
          hideLabel
          onSubmitEditing={onSubmit}
        />
      </View>
      {FieldError(shownError && exists(shownError) ? t(shownError) : shownError)}
      {countries.list}
    </View>
  );
});

const styles = StyleSheet.create({
  title: {...typography.title.DarkSemiBold, marginBottom: 32},
  // The page cuts off what would reach beyond it for a thumb.
  forgotPassword: {...smallLink, alignSelf: 'flex-start', marginTop: 24, marginBottom: 12},
  boxes: {flexDirection: 'row'},
  country: {width: calcWidth(120)},
  countryBox: {borderTopRightRadius: 0, borderBottomRightRadius: 0},
  numberBox: {borderTopLeftRadius: 0, borderBottomLeftRadius: 0, borderLeftWidth: 0},
});

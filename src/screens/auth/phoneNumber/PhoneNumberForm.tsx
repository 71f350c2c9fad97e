import {type Ref, useEffect, useState} from 'react';
import {Keyboard, StyleSheet, type TextInputInstance, View} from 'react-native';
import {ActionButton} from '@/components/common/ActionButton';
import {ButtonTypes} from '@/components/common/actionButtonLooks';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import {countryLabel, countrySearchText} from '@/components/dialogs/countryTexts';
import {CloseMethod} from '@/components/dialogs/list/CloseMethod';
import {Select} from '@/components/dialogs/Select';
import {GeneralCodeStatus} from '@/constants/analyticValues';
import {IS_ORVELLO} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {DEFAULT_COUNTRY_COUNTRYPICKER} from '@/constants/verificationConstants';
import {useTranslation} from '@/i18n/useTranslation';
import {Analytics} from '@/services/analytics/Analytics';
import type {AnalyticsProperties} from '@/services/analytics/types';
import {Logger} from '@/services/logger/Logger';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {type Country, getCountryList} from '@/utils/countries';
import {useAuthNavigation} from '../shared/authNavigation';
import {ConsentText} from '../shared/ConsentText';
import {emptyEntry, readRecordedNumber, toPhone, typeNumber} from './PhoneEntry';
import {PhoneNumberBox} from './PhoneNumberBox';
import type {PhoneInputModel} from './phoneInputModels';

interface PhoneNumberFormProps {
  /** The number's input. */
  ref?: Ref<TextInputInstance>;
  model: PhoneInputModel;
  /** Shows why a request failed. Returns the status for analytics. */
  errorHandler: (reason: unknown) => string;
  isSignup?: boolean;
  languageSwitchEnabled: boolean;
  onChangeLanguage: () => void;
}

/** Country, number and the button that requests a code. */
export function PhoneNumberForm({
  ref,
  model,
  errorHandler,
  isSignup,
  languageSwitchEnabled,
  onChangeLanguage,
}: PhoneNumberFormProps) {
  const navigation = useAuthNavigation();
  const {t} = useTranslation();
  const [countries] = useState(getCountryList);
  const [entry, setEntry] = useState(() => emptyEntry(DEFAULT_COUNTRY_COUNTRYPICKER));
  const [isTyping, setIsTyping] = useState(false);
  const [isRequesting, setIsRequesting] = useState(false);
  // No error shows while the user types.
  const isInvalid = entry.isValid === false && !isTyping;
  const country = countries.find(({isoCode2}) => isoCode2 === entry.code);

  const {prefill} = model;
  useEffect(() => {
    const recorded = prefill && readRecordedNumber(prefill);
    if (recorded) {
      setEntry(recorded);
    }
  }, [prefill]);

  const requestCode = async () => {
    Keyboard.dismiss();
    const phone = toPhone(entry);
    if (isRequesting) {
      return;
    }
    if (!phone) {
      setEntry({...entry, isValid: false});
      return;
    }
    model.setPhone(phone);
    if (IS_ORVELLO) {
      Logger.log(LogSeverity.INFO, LogTag.LOGIN_B2C, QAEvents.LOGIN_B2C_UPDATE_PHONE);
    }
    setIsRequesting(true);
    let status: string = GeneralCodeStatus.SUCCESS;
    try {
      await model.handleNumberInput();
      // Returns to the page for the code if the user came from there to correct the number.
      navigation.navigate('VerificationCode', {number: phone, isSignup}, {pop: true});
      model.recordNumber();
    } catch (reason) {
      status = errorHandler(reason);
    }
    report('get_verification_code', country, {getCodeStatus: status});
    setIsRequesting(false);
  };

  const consent = [
    `${t('phone_verification_privacy_policy_1')}${t('privacy_policy')}`,
    t('and'),
    `${t('terms_of_use')}${t('phone_verification_privacy_policy_2')}`,
  ].join(' ');

  return (
    <View style={styles.form}>
      <View style={styles.group}>
        <Select
          defaultItem={country}
          hideCTA
          isSearchable
          items={countries}
          label="country_region"
          labelGenerator={item => (item ? countryLabel(item) : '')}
          onClose={(item, closeMethod) => report('country_list_closed', item, {closeMethod})}
          onOpen={item => report('country_list_opened', item)}
          onPress={chosen => {
            setEntry(emptyEntry(chosen.isoCode2));
            report('country_list_closed', chosen, {closeMethod: CloseMethod.SELECT_BUTTON_TAPPED});
          }}
          selectBy={['isoCode2']}
          style={styles.country}
          valueGenerator={countrySearchText}
        />
        <PhoneNumberBox
          ref={ref}
          isFocused={isTyping}
          isInvalid={isInvalid}
          onBlur={() => setIsTyping(false)}
          onChangeText={text => setEntry(typeNumber(entry, text))}
          onFocus={() => setIsTyping(true)}
          onSubmitEditing={requestCode}
          value={entry.number}
        />
      </View>
      <LiveRegion style={styles.errorLine}>
        {isInvalid && (
          <Text
            accessibilityRole="alert"
            style={styles.error}
            testID={automationIDs.phoneNumberInvalidText}
          >
            invalid_number
          </Text>
        )}
      </LiveRegion>
      <ActionButton
        disabled={!entry.isValid}
        loading={{status: isRequesting, title: 'checking'}}
        onPress={requestCode}
        testID={automationIDs.phoneNumberButton}
        type={ButtonTypes.StretchNoIcon}
      >
        login_get_verification_code
      </ActionButton>
      <ConsentText>{consent}</ConsentText>
      {languageSwitchEnabled && (
        <Text accessibilityRole="button" onPress={onChangeLanguage} style={styles.language}>
          change_language
        </Text>
      )}
    </View>
  );
}

const report = (event: string, country?: Country, properties?: AnalyticsProperties) =>
  void Analytics.sendEvent(event, {
    screenName: AnalyticScreens.phoneVerification,
    selectedCountry: country?.country,
    ...properties,
  });

const styles = StyleSheet.create({
  form: {paddingTop: 32},
  group: {
    borderWidth: 1,
    borderColor: colors.grey,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
  country: {paddingVertical: 8, paddingLeft: 16, paddingRight: 8},
  errorLine: {height: 24, justifyContent: 'center', paddingLeft: 16},
  error: typography.caption.RedMedium,
  language: {
    ...typography.body_medium.DarkMedium,
    alignSelf: 'flex-start',
    marginTop: 24,
    textDecorationLine: 'underline',
  },
});

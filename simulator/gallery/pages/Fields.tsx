/*
 * Puts the text field components on one page, most of them bound to a model that starts in a
 * chosen state, such as empty or too short. createFields builds the models once, and the page
 * keeps them in React state for as long as it is mounted. Data then flows through the models: a
 * tap on the country field changes both the country and the phone model, and the phone rule reads
 * its country code from the phone model itself. The language buttons at the end call
 * changeLanguage with the code of the button.
 */
import {makeObservable, observable, runInAction} from 'mobx';
import {useState} from 'react';
import {View} from 'react-native';
import {TextButton} from '@/components/common/TextButton';
import {FieldTypes} from '@/components/fields/FieldTypes';
import {FormTextField} from '@/components/fields/FormTextField';
import {FormTextFieldModal} from '@/components/fields/FormTextFieldModal';
import {PasswordTextField} from '@/components/fields/PasswordTextField';
import type {FieldRule} from '@/components/fields/rules';
import {SearchTextField} from '@/components/fields/SearchTextField';
import {TextField} from '@/components/fields/TextField';
import {TextFieldModel, type TextFieldOptions} from '@/components/fields/TextFieldModel';
import {changeLanguage} from '@/i18n/i18n';
import {getCountryList} from '@/utils/countries';
import {getLanguageList} from '@/utils/languages';
import {isValidPhoneNumber} from '@/utils/phoneNumbers';
import {Sample} from '../Sample';

/**
 * Only the empty string fails; a single space is enough to meet this rule.
 */
const required: FieldRule = {message: 'validation.required', isMet: text => text !== ''};

class Password extends TextFieldModel {
  showPassword = false;

  /**
   * The options are spread after the type, so a caller may replace even the type. The rule counts
   * characters: "abc" has 3 and fails, while a text of exactly 8 passes.
   */
  constructor(options: TextFieldOptions = {}) {
    super(
      [{message: 'validation.password.generic', isMet: text => text.length >= 8}],
      'label.password',
      'placeholder.password',
      {type: FieldTypes.password, ...options},
    );
    // Runs after super and after showPassword has its initial value, because makeObservable needs
    // the field to exist on the instance.
    makeObservable(this, {showPassword: observable});
  }

  override get leading() {
    return 'LockOutlineIcon';
  }

  get passwordVisibilityIcon() {
    return this.showPassword ? 'PasswordShowOutlineIcon' : 'PasswordHideOutlineIcon';
  }

  /**
   * An arrow property keeps its this when passed on as a bare callback. The change goes through
   * runInAction, so MobX treats it as an action.
   */
  toggleShowPassword = () =>
    runInAction(() => {
      this.showPassword = !this.showPassword;
    });
}

const createFields = () => {
  // The rule refers to the very constant being assigned. That works because phone is read when the
  // rule is called, by which time it is set, and so the current countryCode counts each time. A
  // call from within the constructor would come too early.
  const phone = new TextFieldModel(
    [
      {
        message: 'validation.phone.invalid',
        isMet: text => isValidPhoneNumber(text, phone.countryCode),
      },
    ],
    'label.phone',
    'placeholder.phone',
    {type: FieldTypes.phone},
  );
  return {
    phone,
    firstName: new TextFieldModel([required], 'label.firstname', 'placeholder.firstname', {
      type: FieldTypes.firstName,
    }),
    country: new TextFieldModel(null, 'label.country', 'placeholder.country', {
      type: FieldTypes.country,
      value: '+1',
    }),
    email: new TextFieldModel([required], 'label.email', 'placeholder.email', {
      type: FieldTypes.email,
      dirty: true,
    }),
    password: new Password(),
    shortPassword: new Password({value: 'abc', dirty: true}),
    focused: new Password({value: 'abc', dirty: true, isFocused: true}),
    search: new TextFieldModel(null),
  };
};

const countries = getCountryList();

export default function Fields() {
  // createFields is passed, not called, so React runs it for the first render only. Building the
  // models on each render would throw away what was typed.
  const [fields] = useState(createFields);
  const [taps, setTaps] = useState(0);

  const pickNextCountry = () => {
    const place = countries.findIndex(({isoCode2}) => isoCode2 === fields.phone.countryCode);
    // The remainder wraps from the last country to the first: with 3 countries, place 2 gives 3 %
    // 3 = 0. A code that is not found has place -1 and so also leads to index 0. With an empty
    // list the index is NaN, next is undefined and the models stay as they are.
    const next = countries[(place + 1) % countries.length];
    if (next) {
      fields.country.setValue(`+${next.countryCodes[0]}`);
      // Empties the number before the country code changes, so that digits typed for the former
      // country are not measured against the rules of the next one.
      fields.phone.setValue('', {dirty: false});
      fields.phone.setCountryCode(next);
    }
    // The count is not displayed. Its new value makes the page render again after the models were
    // changed outside React state.
    setTaps(taps + 1);
  };

  return (
    <>
      <Sample name="FormTextField: empty; a disabled one that picks a country; a phone number">
        <FormTextField field={fields.firstName} style={{marginBottom: 16}} />
        <View style={{flexDirection: 'row', gap: 12}}>
          <FormTextField
            disabled
            field={fields.country}
            onTap={pickNextCountry}
            style={{width: 110}}
          />
          <FormTextField
            accessibilityLabel={{input: 'phone', error: 'phone_error'}}
            field={fields.phone}
          />
        </View>
      </Sample>
      <Sample name="FormTextFieldModal with an error">
        <FormTextFieldModal field={fields.email} />
      </Sample>
      <Sample name="PasswordTextField: empty, too short, too short while typing">
        {[fields.password, fields.shortPassword, fields.focused].map((field, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a fixed list
          <PasswordTextField key={index} field={field} style={{marginBottom: 16}} />
        ))}
      </Sample>
      <Sample name="SearchTextField and TextField">
        <SearchTextField field={fields.search} />
        <TextField
          aria-label="Note"
          containerStyle={{marginTop: 16}}
          placeholder="Any text"
          trailing="ChevronDownIcon"
        />
      </Sample>
      <Sample name="Language">
        <View style={{flexDirection: 'row', gap: 12}}>
          {getLanguageList().map(({language, code}) => (
            <TextButton isNotTranslated key={code} onPress={() => void changeLanguage(code)}>
              {language}
            </TextButton>
          ))}
        </View>
      </Sample>
    </>
  );
}

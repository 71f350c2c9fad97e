import {computed, makeObservable, reaction, runInAction} from 'mobx';
import {type FieldType, FieldTypes} from '@/components/fields/FieldTypes';
import type {FieldRule} from '@/components/fields/rules';
import {TextFieldModel} from '@/components/fields/TextFieldModel';
import {isEmailAddress} from '@/utils/isEmailAddress';
import {isDottedNumber, parsePhoneNumber} from '@/utils/phoneNumbers';
import {EmailPhoneFieldModel} from './EmailPhoneFieldModel';
import {Form} from './Form';
import {genericPasswordRule, phoneRules, required} from './fieldRules';
import {PasswordFieldModel} from './PasswordFieldModel';
import {PhoneFieldModel} from './PhoneFieldModel';

/** In order. */
export const LOGIN_FORM_STEPS = {
  INITIAL_INPUT: 'INITIAL_INPUT',
  PASSWORD: 'PASSWORD',
} as const;
export type LoginFormStep = keyof typeof LOGIN_FORM_STEPS;

/** Shorter texts are not yet taken for an e-mail address or a phone number. */
const TELLING_LENGTH = 5;

const initialRules: readonly FieldRule[] = [
  required('validation.required'),
  {message: 'validation.email_phone.short', isMet: text => text.length >= TELLING_LENGTH},
];

/** Less strict than those of the sign-up, which would lock out users whose address was accepted earlier. */
const emailRules: readonly FieldRule[] = [
  {message: 'validation.email.invalid', isMet: isEmailAddress},
];

/** Holds the current step. */
class StepFieldModel extends TextFieldModel {
  constructor(step: LoginFormStep) {
    const isStep = (text: string) => text in LOGIN_FORM_STEPS;
    super([{message: 'validation.required', isMet: isStep}], null, null, {
      type: FieldTypes.step,
      value: step,
    });
  }
}

/** E-mail address and password, or a phone number. One field takes address or number. */
export class LoginForm extends Form {
  readonly step = new StepFieldModel(LOGIN_FORM_STEPS.INITIAL_INPUT);
  readonly country = new PhoneFieldModel(null, 'label.country', 'placeholder.country');
  readonly emailOrPhone = new EmailPhoneFieldModel(
    initialRules,
    'label.email_phone',
    'label.email_phone',
  );
  readonly password = new PasswordFieldModel(
    (['required', 'min', 'max'] as const).map(genericPasswordRule),
    'label.password',
    'placeholder.password',
  );

  private readonly rules: Partial<Record<FieldType, readonly FieldRule[]>> = {
    [FieldTypes.emailOrPhone]: initialRules,
    [FieldTypes.email]: emailRules,
    [FieldTypes.phone]: phoneRules(() => this.country.code),
  };

  constructor() {
    super();
    makeObservable(this, {requiredFields: computed});
    const {country, emailOrPhone} = this;

    reaction(() => emailOrPhone.value ?? '', this.recognise);
    // The two boxes of a phone number look like one field.
    reaction(
      () => emailOrPhone.isFocused,
      isFocused => {
        runInAction(() => {
          country.isFocused = isFocused;
        });
        this.recognise(emailOrPhone.value ?? '');
      },
    );
    reaction(
      () => emailOrPhone.error,
      error => country.setError(error ?? undefined),
    );
  }

  override get requiredFields(): string[] {
    switch (this.step.value) {
      case LOGIN_FORM_STEPS.INITIAL_INPUT:
        return ['emailOrPhone'];
      case LOGIN_FORM_STEPS.PASSWORD:
        return ['emailOrPhone', 'password'];
      default:
        return [];
    }
  }

  setStepStage(step: LoginFormStep): void {
    this.step.setValue(step);
  }

  private readonly recognise = (text: string): void => {
    const type = recogniseType(text, this.country.code);
    this.emailOrPhone.setFieldType(type);
    this.emailOrPhone.setValidation(this.rules[type] ?? null);
    if (type === FieldTypes.phone) {
      this.moveCallingCode(text);
    }
  };

  /**
   * Moves a calling code to the country field, as soon as it tells the country. While the user types,
   * only a "+" is sure to begin a number: "15052345678" can go on as an e-mail address.
   */
  private moveCallingCode(text: string): void {
    const {country, emailOrPhone} = this;
    const number = parsePhoneNumber(text, country.code);
    const isWhole = number?.isValid() ?? false;
    const hasPlus = text.startsWith('+');
    if (!number?.country || !(isWhole || hasPlus)) {
      return;
    }
    const {nationalNumber} = number;
    const isNumber = hasPlus || !emailOrPhone.isFocused;
    country.setCodeAndValueDirect(number.country, number.countryCallingCode);
    runInAction(() => {
      emailOrPhone.countryCode = country.code;
      // In some countries the parser adds digits to short forms. Those stay as typed.
      if (isNumber && isWhole && text.replace(/\D/g, '').endsWith(nationalNumber)) {
        emailOrPhone.value = nationalNumber;
      }
    });
  }
}

function recogniseType(text: string, countryCode: string): FieldType {
  if (text.length < TELLING_LENGTH) {
    return FieldTypes.emailOrPhone;
  }
  const isEmail = /[a-z@.]/i.test(text) && !isDottedNumber(text, countryCode);
  return isEmail ? FieldTypes.email : FieldTypes.phone;
}

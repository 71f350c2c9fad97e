import {actionBound, computed, makeObservable, observable, reaction, runInAction} from 'mobx';
import type {AutoCapitalize, KeyboardTypeOptions} from 'react-native';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import type {Country} from '@/utils/countries';
import {formatPhoneNumber, getExamplePhoneNumber, getPhoneNumberLength} from '@/utils/phoneNumbers';
import {FieldModel, type FieldOptions} from './FieldModel';
import {type FieldType, FieldTypes, fieldLooks} from './FieldTypes';
import {isBeyondFullNumber, withoutDigitBeforeSeparator} from './phoneTyping';
import type {FieldRule} from './rules';

export interface TextFieldOptions extends Pick<FieldOptions, 'dirty' | 'isFocused'> {
  type?: FieldType;
  /** Ignored without a type. */
  value?: string;
  /** Keeps the letter keyboard whatever the type. */
  disableKeyBoardSwitch?: boolean;
  /** Keeps the placeholder when the country changes. */
  disableDynamicPhonePlaceholder?: boolean;
}

/** A field whose keyboard, icons and length follow from what it is for, and whose phone numbers format as typed. */
export class TextFieldModel extends FieldModel {
  type: FieldType | undefined;
  /** Two letters. */
  countryCode = 'US';
  readonly disableKeyBoardSwitch: boolean;
  readonly disableDynamicPhonePlaceholder: boolean;
  private readonly isFormattedAsTyped: boolean;

  constructor(
    validations: readonly FieldRule[] | null,
    label: TextKey | null = null,
    placeholder: string | null = null,
    {
      type,
      value,
      dirty,
      isFocused,
      disableKeyBoardSwitch = false,
      disableDynamicPhonePlaceholder = false,
    }: TextFieldOptions = {},
  ) {
    super(validations, label, placeholder, {dirty, isFocused});
    this.type = type;
    this.disableKeyBoardSwitch = disableKeyBoardSwitch;
    this.disableDynamicPhonePlaceholder = disableDynamicPhonePlaceholder;

    makeObservable(this, {
      type: observable,
      countryCode: observable,
      keyboardType: computed,
      leading: computed,
      trailing: computed,
      leadingColor: computed,
      trailingColor: computed,
      autoCapitalize: computed,
      maxLength: computed,
      setCountryCode: actionBound,
      setFieldType: actionBound,
      setValidation: actionBound,
    });

    this.isFormattedAsTyped = type === FieldTypes.phone;
    if (this.isFormattedAsTyped) {
      this.value = formatPhoneNumber(value, this.countryCode);
      reaction(
        () => this.value,
        number =>
          runInAction(() => {
            this.value = formatPhoneNumber(number, this.countryCode);
          }),
      );
    } else if (type) {
      this.value = value;
    }
  }

  private get look() {
    return this.type && fieldLooks[this.type];
  }

  get keyboardType(): KeyboardTypeOptions {
    return (!this.disableKeyBoardSwitch && this.look?.keyboardType) || 'default';
  }

  get leading(): string | undefined {
    return this.look?.leading;
  }

  get trailing(): string | undefined {
    return this.look?.trailing;
  }

  get leadingColor(): string {
    return colors.slate_grey;
  }

  get trailingColor(): string {
    return colors.slate_grey;
  }

  get autoCapitalize(): AutoCapitalize {
    return this.look?.autoCapitalize ?? 'none';
  }

  /**
   * The longest number that can be typed. `readEdit` enforces it, because the input's own limit would
   * cut pasted numbers that begin with a country code.
   */
  get maxLength(): number | undefined {
    return this.type === FieldTypes.phone ? getPhoneNumberLength(this.countryCode) : undefined;
  }

  override readEdit(text: string): string {
    if (this.type !== FieldTypes.phone) {
      return text;
    }
    const {value: shown = '', countryCode, maxLength = Infinity} = this;
    // The log-in's field also takes e-mail addresses, which can begin with digits and dots.
    const isNumber = this.isFormattedAsTyped || !text.includes('.');
    if (isNumber && isBeyondFullNumber({shown, edited: text, countryCode, maxLength})) {
      return shown;
    }
    return this.isFormattedAsTyped ? withoutDigitBeforeSeparator(shown, text) : text;
  }

  setCountryCode({isoCode2}: Pick<Country, 'isoCode2'>): void {
    this.countryCode = isoCode2;
    this.value = formatPhoneNumber(this.value, isoCode2);
    if (!this.disableDynamicPhonePlaceholder) {
      this.placeholder = getExamplePhoneNumber(isoCode2) ?? this.placeholder;
    }
  }

  setFieldType(type: FieldType): void {
    this.type = type;
  }

  setValidation(validations: readonly FieldRule[] | null): void {
    this.validations = validations;
  }
}

import {actionBound, computed, makeObservable, override} from 'mobx';
import {FieldTypes} from '@/components/fields/FieldTypes';
import type {FieldRule} from '@/components/fields/rules';
import {TextFieldModel} from '@/components/fields/TextFieldModel';
import type {TextKey} from '@/i18n/i18n';
import type {Country} from '@/utils/countries';

const DEFAULT_CALLING_CODE = '+1';

/** The country of a phone number. Its value is the calling code, for example "+1". */
export class PhoneFieldModel extends TextFieldModel {
  constructor(
    validations: readonly FieldRule[] | null,
    label: TextKey,
    placeholder: TextKey,
    {code = 'US'}: {code?: string} = {},
  ) {
    super(validations, label, placeholder, {type: FieldTypes.country, value: DEFAULT_CALLING_CODE});
    this.countryCode = code;
    makeObservable(this, {
      code: computed,
      setValue: override,
      setCode: actionBound,
      setCodeAndValueDirect: actionBound,
    });
  }

  /** Two letters. */
  get code(): string {
    return this.countryCode;
  }

  /** Ignores everything but "+" and a calling code. */
  override setValue(value: string, options?: {dirty?: boolean}): void {
    const isCallingCode = /^\+\d{1,4}$/.test(value.trim());
    super.setValue(isCallingCode ? value : (this.value ?? DEFAULT_CALLING_CODE), options);
  }

  setCode({isoCode2, countryCodes}: Pick<Country, 'isoCode2' | 'countryCodes'>): void {
    this.setCodeAndValueDirect(isoCode2, countryCodes.find(Boolean) ?? '');
  }

  setCodeAndValueDirect(isoCode2: string, callingCode: string): void {
    this.countryCode = isoCode2;
    this.setValue(`+${callingCode}`);
  }
}

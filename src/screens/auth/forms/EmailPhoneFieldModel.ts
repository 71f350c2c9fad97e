import {makeObservable, override} from 'mobx';
import {FieldTypes} from '@/components/fields/FieldTypes';
import type {FieldRule} from '@/components/fields/rules';
import {TextFieldModel} from '@/components/fields/TextFieldModel';
import type {TextKey} from '@/i18n/i18n';
import {formatPhoneNumber, isValidPhoneNumber} from '@/utils/phoneNumbers';

/** Takes an e-mail address or a phone number, whichever the user types. */
export class EmailPhoneFieldModel extends TextFieldModel {
  constructor(validations: readonly FieldRule[], label: TextKey, placeholder: TextKey) {
    super(validations, label, placeholder, {
      type: FieldTypes.emailOrPhone,
      value: '',
      disableKeyBoardSwitch: true,
      disableDynamicPhonePlaceholder: true,
    });
    makeObservable(this, {clearFocus: override});
  }

  override clearFocus(): void {
    const {type, value = '', countryCode} = this;
    if (type === FieldTypes.phone && value.length > 5) {
      this.value = formatPhoneNumber(withoutTrunkZeros(value, countryCode), countryCode);
    }
    super.clearFocus();
  }
}

/** Drops leading zeros, except in countries where they belong to the number. */
function withoutTrunkZeros(phone: string, countryCode: string): string {
  const rest = phone.replace(/^0+/, '');
  const isBetter = !isValidPhoneNumber(phone, countryCode) && isValidPhoneNumber(rest, countryCode);
  return isBetter ? rest : phone;
}

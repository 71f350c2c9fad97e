import {actionBound, computed, makeObservable, observable} from 'mobx';
import {FieldTypes} from '@/components/fields/FieldTypes';
import type {HiddenTextFieldModel} from '@/components/fields/PasswordTextField';
import type {FieldRule} from '@/components/fields/rules';
import {TextFieldModel} from '@/components/fields/TextFieldModel';
import {PasswordVisbilityEventTypes} from '@/constants/analyticValues';
import type {TextKey} from '@/i18n/i18n';
import {phone} from '@/platform/phone';
import {sendPasswordAnalyticEvent} from '@/services/analytics/controlAnalytics';

/** What iPhones write into a password that they may read, and what was typed. */
const TYPED: Partial<Record<string, string>> = {
  '“': '"',
  '”': '"',
  '„': '"',
  '‘': "'",
  '’': "'",
  '‚': "'",
  '—': '--',
};

/** A password field with a button to show its text. */
export class PasswordFieldModel extends TextFieldModel implements HiddenTextFieldModel {
  showPassword = false;

  constructor(
    validations: readonly FieldRule[],
    label: TextKey,
    placeholder: TextKey,
    {value = ''}: {value?: string} = {},
  ) {
    super(validations, label, placeholder, {type: FieldTypes.password, value});
    makeObservable(this, {
      showPassword: observable,
      passwordVisibilityIcon: computed,
      toggleShowPassword: actionBound,
    });
  }

  override get leading(): string {
    return 'LockOutlineIcon';
  }

  get passwordVisibilityIcon(): string {
    return this.showPassword ? 'PasswordShowOutlineIcon' : 'PasswordHideOutlineIcon';
  }

  override readEdit(text: string): string {
    const {value: before = ''} = this;
    const place = text.split('').findIndex((character, index) => character !== before[index]);
    const typed = TYPED[text.charAt(place)];
    // The second hyphen turns the first one into a dash.
    const replaced = typed === '--' ? '-' : '';
    // Everything else in the text is as the user, or a password manager, wants it.
    const isOnlyChange = before.slice(0, place) + replaced + text.slice(place + 1) === before;
    return phone.os === 'ios' && this.showPassword && typed && isOnlyChange
      ? text.slice(0, place) + typed + text.slice(place + 1)
      : text;
  }

  toggleShowPassword(): void {
    this.showPassword = !this.showPassword;
    const {SHOWN, HIDDEN} = PasswordVisbilityEventTypes;
    sendPasswordAnalyticEvent(this.showPassword ? SHOWN : HIDDEN);
  }
}

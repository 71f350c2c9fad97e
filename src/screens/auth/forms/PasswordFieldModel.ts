import {actionBound, computed, makeObservable, observable} from 'mobx';
import {FieldTypes} from '@/components/fields/FieldTypes';
import type {HiddenTextFieldModel} from '@/components/fields/PasswordTextField';
import type {FieldRule} from '@/components/fields/rules';
import {TextFieldModel} from '@/components/fields/TextFieldModel';
import {PasswordVisbilityEventTypes} from '@/constants/analyticValues';
import type {TextKey} from '@/i18n/i18n';
import {phone} from '@/platform/phone';
import {sendPasswordAnalyticEvent} from '@/services/analytics/controlAnalytics';

/** What iPhones write in place of what was typed, while they may read it. */
const TYPOGRAPHIC: Partial<Record<string, string>> = {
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
    const typed = TYPOGRAPHIC[text.charAt(place)];
    // Whole passwords come from a password manager, which knows them as they are.
    const isTyped = text.length - before.length <= 1;
    return phone.os === 'ios' && this.showPassword && typed && isTyped
      ? text.slice(0, place) + typed + text.slice(place + 1)
      : text;
  }

  toggleShowPassword(): void {
    this.showPassword = !this.showPassword;
    const {SHOWN, HIDDEN} = PasswordVisbilityEventTypes;
    sendPasswordAnalyticEvent(this.showPassword ? SHOWN : HIDDEN);
  }
}

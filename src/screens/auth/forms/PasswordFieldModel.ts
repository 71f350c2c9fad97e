import {actionBound, computed, makeObservable, observable} from 'mobx';
import {FieldTypes} from '@/components/fields/FieldTypes';
import type {HiddenTextFieldModel} from '@/components/fields/PasswordTextField';
import type {FieldRule} from '@/components/fields/rules';
import {TextFieldModel} from '@/components/fields/TextFieldModel';
import {PasswordVisbilityEventTypes} from '@/constants/analyticValues';
import type {TextKey} from '@/i18n/i18n';
import {sendPasswordAnalyticEvent} from '@/services/analytics/controlAnalytics';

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

  toggleShowPassword(): void {
    this.showPassword = !this.showPassword;
    const {SHOWN, HIDDEN} = PasswordVisbilityEventTypes;
    sendPasswordAnalyticEvent(this.showPassword ? SHOWN : HIDDEN);
  }
}

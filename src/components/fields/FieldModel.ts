import {actionBound, computed, makeObservable, observable, observableRef, reaction} from 'mobx';
import {i18n, type TextKey} from '@/i18n/i18n';
import {sendFormValidationAnalyticEvent} from '@/services/analytics/controlAnalytics';
import {analyticsText} from '@/utils/analyticsText';
import {type FieldRule, findBrokenRule} from './rules';

export interface FieldOptions {
  /** An error from outside, for example the server's. */
  errorMsg?: string;
  dirty?: boolean;
  isFocused?: boolean;
}

/** The state of one form field: its text, focus and error. */
export class FieldModel {
  value: string | undefined = undefined;
  errorMsg: string | undefined;
  isFocused: boolean;
  /** Edited by the user, or checked by its form. Rules count only from then on. */
  dirty: boolean;

  constructor(
    public validations: readonly FieldRule[] | null,
    /** A catalogue key. */
    public label: TextKey | null = null,
    /** A catalogue key, or the text itself. */
    public placeholder: string | null = null,
    {errorMsg, dirty = false, isFocused = false}: FieldOptions = {},
  ) {
    this.errorMsg = errorMsg;
    this.dirty = dirty;
    this.isFocused = isFocused;

    makeObservable(this, {
      value: observable,
      errorMsg: observable,
      isFocused: observable,
      dirty: observable,
      validations: observableRef,
      label: observable,
      placeholder: observable,
      error: computed,
      isValid: computed,
      isEmptyField: computed,
      setValue: actionBound,
      setError: actionBound,
      setFocus: actionBound,
      clearFocus: actionBound,
      setDirty: actionBound,
      clearDirty: actionBound,
      sendEvent: actionBound,
    });

    // Forms also move the focus of one field onto another, without `clearFocus`.
    reaction(
      () => this.isFocused,
      hasFocus => {
        if (!hasFocus) {
          this.sendEvent();
        }
      },
    );
  }

  /** A catalogue key or a message from outside. */
  get error(): string | null {
    if (this.errorMsg) {
      return this.errorMsg;
    }
    return this.dirty && this.validations
      ? findBrokenRule(this.value ?? '', this.validations)
      : null;
  }

  get isValid(): boolean {
    return this.error === null;
  }

  // Public; the app itself doesn't use it.
  get isEmptyField(): boolean {
    return !this.isValid || (!this.value && this.dirty);
  }

  /** The value for a text that the user has typed or pasted. */
  readEdit(text: string): string {
    return text;
  }

  setValue(value: string, {dirty = true}: Pick<FieldOptions, 'dirty'> = {}): void {
    this.value = value;
    this.dirty = dirty;
    this.errorMsg = undefined;
  }

  setError(message?: string): void {
    this.errorMsg = message;
  }

  setFocus(): void {
    this.isFocused = true;
  }

  clearFocus(): void {
    this.value = this.value?.trim();
    if (this.isFocused) {
      this.isFocused = false;
    } else {
      this.sendEvent();
    }
  }

  setDirty(): void {
    this.dirty = true;
  }

  clearDirty(): void {
    this.dirty = false;
  }

  /** Reports the current error, if there is one. */
  sendEvent(): void {
    const {error, label} = this;
    if (error) {
      const field = i18n.t(label ?? '', {lng: 'en'});
      sendFormValidationAnalyticEvent(analyticsText(field) ?? field, i18n.t(error));
    }
  }
}

import {action} from 'mobx';
import {FieldModel} from '@/components/fields/FieldModel';

/** The base of all form models. Every member that is a field model is a field of the form. */
export class Form {
  /** The names of all fields, in order of declaration. */
  get order(): string[] {
    return this.fields.map(([name]) => name);
  }

  /** The names of the fields that must be valid before the form is sent. */
  get requiredFields(): string[] {
    return this.order;
  }

  get value(): Record<string, string | undefined> {
    return Object.fromEntries(this.fields.map(([name, field]) => [name, field.value]));
  }

  readonly setDirty = action(() => {
    for (const [, field] of this.fields) {
      field.setDirty();
    }
  });

  /** Hides all errors until the next edit or `validate()`. */
  readonly clearDirty = action(() => {
    for (const [, field] of this.fields) {
      field.clearDirty();
    }
  });

  // Public; the app itself doesn't use it.
  hasEmptyFields(): boolean {
    const {requiredFields, value} = this;
    return requiredFields.some(name => !value[name]);
  }

  /** Whether all required fields are valid. Also makes every field show its error. */
  validate(): boolean {
    this.setDirty();
    const fields = new Map(this.fields);
    return this.requiredFields.every(name => fields.get(name)?.isValid ?? false);
  }

  private get fields(): [string, FieldModel][] {
    return Object.entries(this).filter(
      (member): member is [string, FieldModel] => member[1] instanceof FieldModel,
    );
  }
}

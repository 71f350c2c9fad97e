import {action} from 'mobx';
import {FieldModel} from '@/components/fields/FieldModel';

/** The model of a form: its fields are those of its members that are field models. */
export class Form {
  /** The names of all fields, in the order in which the form declares them. */
  get order(): string[] {
    return this.fields.map(([name]) => name);
  }

  /** The fields that have to be right before the form may be sent. */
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

  /** Errors show again once the user edits or sends. */
  readonly clearDirty = action(() => {
    for (const [, field] of this.fields) {
      field.clearDirty();
    }
  });

  hasEmptyFields(): boolean {
    const {requiredFields, value} = this;
    return requiredFields.some(name => !value[name]);
  }

  /** Whether the form may be sent. From now on every field shows what is wrong with it. */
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

import {FieldTypes} from '@/components/fields/FieldTypes';
import {TextFieldModel} from '@/components/fields/TextFieldModel';
import {Form} from './Form';
import {emailRules, genericPasswordRule, PASSWORD_CHECKS, phoneRules, required} from './fieldRules';
import {PasswordFieldModel} from './PasswordFieldModel';
import {PhoneFieldModel} from './PhoneFieldModel';

export class SignupForm extends Form {
  readonly first_name = new TextFieldModel(
    [required('validation.firstname.required')],
    'label.firstname',
    'placeholder.firstname',
    {type: FieldTypes.firstName, value: ''},
  );
  readonly last_name = new TextFieldModel(
    [required('validation.lastname.required')],
    'label.lastname',
    'placeholder.lastname',
    {type: FieldTypes.lastName, value: ''},
  );
  readonly country = new PhoneFieldModel(null, 'label.country', 'placeholder.country');
  readonly phone = new TextFieldModel(
    phoneRules(() => this.country.code),
    'label.phone',
    'placeholder.phone',
    {type: FieldTypes.phone, value: ''},
  );
  readonly email = new TextFieldModel(emailRules, 'label.email', 'placeholder.email', {
    type: FieldTypes.email,
    value: '',
  });
  readonly password = new PasswordFieldModel(
    PASSWORD_CHECKS.map(genericPasswordRule),
    'label.password',
    'placeholder.password',
  );

  override get requiredFields(): string[] {
    return ['first_name', 'last_name', 'phone', 'email', 'password'];
  }
}

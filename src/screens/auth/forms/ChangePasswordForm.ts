import {Form} from './Form';
import {PASSWORD_CHECKS, passwordRule} from './fieldRules';
import {PasswordFieldModel} from './PasswordFieldModel';

export class ChangePasswordForm extends Form {
  readonly newPassword = new PasswordFieldModel(
    PASSWORD_CHECKS.map(check => passwordRule(check, `validation.password.${check}`)),
    'label.new_password',
    'placeholder.password',
  );
}

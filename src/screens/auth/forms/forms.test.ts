import {simulatedPhone} from '@/platform/simulatedPhone';
import {
  sendFormValidationAnalyticEvent,
  sendPasswordAnalyticEvent,
} from '@/services/analytics/controlAnalytics';
import {getCountryList} from '@/utils/countries';
import {getExamplePhoneNumber, toE164} from '@/utils/phoneNumbers';
import {ChangePasswordForm} from './ChangePasswordForm';
import {LOGIN_FORM_STEPS, LoginForm} from './LoginForm';
import {SignupForm} from './SignupForm';

jest.mock('@/services/analytics/controlAnalytics');

const GENERIC = 'validation.password.generic';

beforeEach(() => jest.clearAllMocks());

describe('sign-up', () => {
  it('shows what is missing once it is to be sent, whatever the country field holds', () => {
    const form = new SignupForm();
    expect(Object.entries(form.value)).toEqual([
      ['first_name', ''],
      ['last_name', ''],
      ['country', '+1'],
      ['phone', ''],
      ['email', ''],
      ['password', ''],
    ]);
    expect([form.first_name.error, form.hasEmptyFields()]).toEqual([null, true]);

    expect(form.validate()).toBe(false);
    expect(
      [form.first_name, form.last_name, form.phone, form.email, form.password].map(
        field => field.error,
      ),
    ).toEqual([
      'validation.firstname.required',
      'validation.lastname.required',
      'validation.phone.required',
      'validation.email.invalid',
      'validation.password.required',
    ]);

    form.clearDirty();
    expect(form.password.error).toBeNull();

    form.first_name.setValue('Alex');
    form.last_name.setValue('Miller');
    form.phone.setValue('4155552671');
    form.email.setValue('alex.miller@mail.example.com');
    form.password.setValue('Upright-1');
    form.country.setError('Wrong');
    expect([form.validate(), form.hasEmptyFields()]).toEqual([true, false]);
  });

  it.each([
    ['Upright!', GENERIC],
    ['upright1!', GENERIC],
    ['Upright12', GENERIC],
    ['Upright 1', GENERIC],
    ['Up-1', GENERIC],
    ['Úpright1!', GENERIC],
    [`Upright-1${'x'.repeat(18)}`, GENERIC],
    ['Upright_1', null],
    ['Upright1!', null],
  ])('judges the password %s', (password, error) => {
    const form = new SignupForm();
    form.password.setValue(password);
    expect(form.password.error).toBe(error);
  });

  it('takes quotation marks and hyphens as they were typed, and whole passwords as they are', () => {
    simulatedPhone.turn({os: 'ios'});
    const {password} = new SignupForm();
    const edit = (text: string) => password.setValue(password.readEdit(text));
    edit('Пароль“');
    password.toggleShowPassword();
    edit('Пароль“”');
    edit('Пароль“"-');
    edit('Пароль“"—');
    expect(password.value).toBe('Пароль“"--');
    for (const wanted of ['It’s-1', 'I’s-1', '’s-1', '’s-1—', '’tis']) {
      edit(wanted);
      expect(password.value).toBe(wanted);
    }
  });

  it.each([
    ['alex@example.com', null],
    ['alex@example.c', 'validation.email.invalid'],
    ['alex@example.museum', 'validation.email.invalid'],
    ['alex miller@example.com', 'validation.email.invalid'],
  ])('judges the address %s', (email, error) => {
    const form = new SignupForm();
    form.email.setValue(email);
    expect(form.email.error).toBe(error);
  });

  it('judges the phone number by the chosen country', () => {
    const {phone, country} = new SignupForm();
    phone.setValue('4155552671');
    expect(phone.error).toBeNull();
    country.setCode({isoCode2: 'GB', countryCodes: ['', '44']});
    expect([country.value, country.code, country.countryCode]).toEqual(['+44', 'GB', 'GB']);
    expect(phone.error).toBe('validation.phone.invalid');
    for (const noCode of ['+12345', '33', '']) {
      country.setValue(noCode);
      expect(country.value).toBe('+44');
    }
  });

  it('shows and hides the password', () => {
    const {password} = new SignupForm();
    password.toggleShowPassword();
    expect(password.passwordVisibilityIcon).toBe('PasswordShowOutlineIcon');
    password.toggleShowPassword();
    expect(password.passwordVisibilityIcon).toBe('PasswordHideOutlineIcon');
    expect(jest.mocked(sendPasswordAnalyticEvent).mock.calls).toEqual([['show'], ['hide']]);
  });
});

it.each([
  ['   ', 'required'],
  ['Up-1', 'min'],
  ['x'.repeat(27), 'max'],
  ['UPRIGHT-1', 'lowercase'],
  ['upright-1', 'uppercase'],
  ['Upright--', 'numeric'],
  ['Upright11', 'special'],
])('says what the new password "%s" lacks', (password, check) => {
  const form = new ChangePasswordForm();
  form.newPassword.setValue(password);
  form.newPassword.clearFocus();
  form.validate();
  expect(form.newPassword.error).toBe(`validation.password.${check}`);
});

describe('log-in', () => {
  const type = (form: LoginForm, keys: string) => {
    for (const key of keys) {
      form.emailOrPhone.setValue(`${form.emailOrPhone.value}${key}`);
    }
  };

  it.each([
    ['', 'emailorphone', 'validation.required'],
    ['a@b.', 'emailorphone', 'validation.email_phone.short'],
    ['Alex Miller', 'email', 'validation.email.invalid'],
    ['alex@example.com', 'email', null],
    ['alex+back@spine.health', 'email', null],
    ['55555', 'phone', 'validation.phone.invalid'],
    ['4155552671', 'phone', null],
  ])('takes "%s" for %s', (text, fieldType, error) => {
    const form = new LoginForm();
    type(form, text);
    expect(form.validate()).toBe(error === null);
    expect([form.emailOrPhone.type, form.emailOrPhone.error]).toEqual([fieldType, error]);
    expect([form.country.error, form.country.isFocused]).toEqual([error, false]);
  });

  it.each([
    ['+447400123456', 'GB', '+44', '7400123456'],
    ['+14155552671', 'US', '+1', '4155552671'],
    ['+33612345678', 'FR', '+33', '612345678'],
    ['+687 75.12.34', 'NC', '+687', '751234'],
  ])('moves the calling code of %s to the country', (number, code, callingCode, national) => {
    const form = new LoginForm();
    type(form, number);
    expect([form.country.code, form.country.value]).toEqual([code, callingCode]);
    expect(form.emailOrPhone.value).toBe(national);
    expect(form.validate()).toBe(true);
  });

  it('reads the number of every country, typed at home or with its calling code', () => {
    const misread: string[] = [];
    for (const country of getCountryList()) {
      const example = getExamplePhoneNumber(country.isoCode2);
      const wanted = example && toE164(example, country.isoCode2);
      if (!wanted) {
        continue;
      }
      const atHome = new LoginForm();
      atHome.country.setCode(country);
      type(atHome, example.replace(/\D/g, ''));
      const abroad = new LoginForm();
      type(abroad, wanted);
      for (const {emailOrPhone, country: chosen} of [atHome, abroad]) {
        emailOrPhone.clearFocus();
        const {type: fieldType, value = ''} = emailOrPhone;
        if (fieldType === 'email' || toE164(value, chosen.code) !== wanted) {
          misread.push(`${country.isoCode2} ${value}`);
        }
      }
    }
    expect(misread).toEqual([]);
  });

  it.each([
    ['15052345678@example.com', '15052345678@example.com', 'US'],
    ['01.02.1985@example.com', '01.02.1985@example.com', 'NC'],
    ['1 505 234 5678', '5052345678', 'US'],
  ])('keeps every character of %s while the user types', (text, left, isoCode2) => {
    const {emailOrPhone, country} = new LoginForm();
    country.setCode({isoCode2, countryCodes: []});
    emailOrPhone.setCountryCode({isoCode2});
    emailOrPhone.setFocus();
    for (const length of [...text].keys()) {
      emailOrPhone.setValue(emailOrPhone.readEdit(text.slice(0, length + 1)));
      expect(emailOrPhone.value).toBe(text.slice(0, length + 1));
    }
    emailOrPhone.clearFocus();
    expect([emailOrPhone.value, emailOrPhone.error]).toEqual([left, null]);
  });

  it('drops a needless leading zero when the user leaves the field', () => {
    const form = new LoginForm();
    form.emailOrPhone.setFocus();
    expect(form.country.isFocused).toBe(true);
    type(form, '04155552671');
    expect(form.emailOrPhone.value).toBe('04155552671');
    form.emailOrPhone.clearFocus();
    expect([form.emailOrPhone.value, form.emailOrPhone.error]).toEqual(['4155552671', null]);
    expect(jest.mocked(sendFormValidationAnalyticEvent)).not.toHaveBeenCalled();
  });

  it('asks for the password in its second step', () => {
    const form = new LoginForm();
    type(form, 'alex@example.com');
    expect(form.validate()).toBe(true);
    form.setStepStage(LOGIN_FORM_STEPS.PASSWORD);
    form.clearDirty();
    expect(form.password.error).toBeNull();
    expect(form.validate()).toBe(false);
    form.password.setValue('upright');
    expect(form.password.error).toBe(GENERIC);
    form.password.setValue('upright1');
    expect(form.validate()).toBe(true);
  });
});

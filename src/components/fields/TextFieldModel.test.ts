import {autorun} from 'mobx';
import {sendFormValidationAnalyticEvent} from '@/services/analytics/controlAnalytics';
import {getCountryList} from '@/utils/countries';
import {getExamplePhoneNumber, toE164} from '@/utils/phoneNumbers';
import type {FieldRule} from './rules';
import {TextFieldModel} from './TextFieldModel';

jest.mock('@/services/analytics/controlAnalytics');
const sendReport = jest.mocked(sendFormValidationAnalyticEvent);

const required: FieldRule = {message: 'validation.required', isMet: text => text !== ''};
const short: FieldRule = {message: 'validation.password.max', isMet: text => text.length < 4};

const createField = () => new TextFieldModel([required, short], 'label.firstname');

const createPhone = (isoCode2 = 'US') => {
  const phone = new TextFieldModel(null, 'label.phone', 'placeholder.phone', {type: 'phone'});
  phone.setCountryCode({isoCode2});
  return phone;
};

const edit = (phone: TextFieldModel, text: string) => phone.setValue(phone.readEdit(text));

const type = (phone: TextFieldModel, keys: string) => {
  for (const key of keys) {
    edit(phone, `${phone.value ?? ''}${key}`);
  }
};

describe('errors', () => {
  it('counts rules only for a field that was edited or checked', () => {
    const field = createField();
    expect(field.error).toBeNull();
    field.setDirty();
    expect(field.error).toBe('validation.required');
    field.setValue('Alexandra');
    expect(field.error).toBe('validation.password.max');
    field.setValue('', {dirty: false});
    expect(field.isValid).toBe(true);
  });

  it('keeps an error from outside until the next edit', () => {
    const field = createField();
    field.setValue('Al');
    field.setError('Taken');
    expect(field.error).toBe('Taken');
    field.setValue('Alexandra');
    expect(field.error).toBe('validation.password.max');
  });

  it('checks anew when the rules change', () => {
    const field = createField();
    field.setValue('Alexandra');
    const seen: unknown[] = [];
    const stop = autorun(() => seen.push(field.error));
    field.setValidation([required]);
    stop();
    expect(seen).toEqual(['validation.password.max', null]);
  });

  it('reports an error once for each loss of focus', () => {
    sendReport.mockClear();
    const field = createField();
    field.setFocus();
    field.setValue(' Alex andra ');
    field.clearFocus();
    expect(field.value).toBe('Alex andra');
    expect(sendReport.mock.calls).toEqual([
      ['first_name', 'Password length must be between 8 and 26 characters'],
    ]);

    field.clearFocus();
    expect(sendReport).toHaveBeenCalledTimes(2);

    field.setValue('Al');
    field.clearFocus();
    expect(sendReport).toHaveBeenCalledTimes(2);
  });

  it('lets a kind of field add to the loss of focus', () => {
    class NicknameField extends TextFieldModel {
      override clearFocus(): void {
        this.setValue(`@${this.value}`);
        super.clearFocus();
      }
    }
    const nickname = new NicknameField(null, null, null, {type: 'first_name', value: 'al '});
    const {clearFocus} = nickname;
    clearFocus();
    expect(nickname.value).toBe('@al');
  });
});

describe('phone numbers', () => {
  it('can be typed, deleted and pasted in every country', () => {
    for (const {isoCode2} of getCountryList()) {
      const example = getExamplePhoneNumber(isoCode2) ?? '';
      const phone = createPhone(isoCode2);
      type(phone, example.replace(/\D/g, ''));
      expect([isoCode2, phone.value]).toEqual([isoCode2, example]);

      for (let digits = example.replace(/\D/g, '').length; digits > 0; digits--) {
        edit(phone, (phone.value ?? '').slice(0, -1));
        expect([isoCode2, phone.value?.replace(/\D/g, '').length]).toEqual([isoCode2, digits - 1]);
      }

      const sent = toE164(example, isoCode2) ?? '';
      edit(phone, sent);
      expect([isoCode2, toE164(phone.value ?? '', isoCode2)]).toEqual([isoCode2, sent]);
    }
  });

  it('take no further digit where dots part them, either', () => {
    const phone = createPhone('NC');
    type(phone, '7512345');
    expect(phone.value).toBe('75.12.34');
  });

  it('can begin with the 1 that North Americans dial', () => {
    const phone = createPhone();
    type(phone, '14155552671');
    expect(phone.value).toBe('1 (415) 555-2671');
  });

  it.each([
    ['a digit too many', '(415) 555-26719', '(415) 555-2671'],
    ['a digit in the middle', '(4155) 555-2671', '(415) 555-2671'],
    ['a deleted closing bracket', '(415 555-2671', '(415) 552-671'],
    ['a deleted hyphen', '(415) 5552671', '(415) 552-671'],
    ['a pasted number of the same digits', '4155552671', '(415) 555-2671'],
    ['a pasted number with its country code', '+1 (415) 555-2672', '+1 415 555 2672'],
    ['a pasted number of another country', '+49 1512 3456789', '+49 1512 3456789'],
    ['a pasted number that is wrong', '0049 1512 3456789', '004915123456789'],
    ['a pasted address', 'alexandra@example.com', 'alexandra@example.com'],
  ])('understands %s', (_, edited, shown) => {
    const phone = createPhone();
    phone.setValue('4155552671');
    edit(phone, edited);
    expect(phone.value).toBe(shown);
  });

  it('keep the separators that the user types where none come by themselves', () => {
    const emailOrPhone = new TextFieldModel(null, null, null, {type: 'emailorphone'});
    emailOrPhone.setFieldType('phone');
    emailOrPhone.setValue('415-5552671');
    edit(emailOrPhone, '4155552671');
    expect(emailOrPhone.value).toBe('4155552671');
  });

  it('follows the country', () => {
    const phone = createPhone();
    expect([phone.maxLength, phone.placeholder]).toEqual([14, '(201) 555-0123']);
    phone.setValue('664123456');
    phone.setCountryCode({isoCode2: 'AT'});
    expect([phone.maxLength, phone.placeholder]).toEqual([15, '0664 123456']);
    phone.setCountryCode({isoCode2: 'AQ'});
    expect([phone.maxLength, phone.placeholder]).toEqual([undefined, '0664 123456']);
  });
});

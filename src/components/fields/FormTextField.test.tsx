import {fireEvent, render, screen} from '@testing-library/react-native';
import {FormTextField, type FormTextFieldProps} from './FormTextField';
import type {FieldRule} from './rules';
import {TextFieldModel} from './TextFieldModel';

jest.mock('@/services/analytics/controlAnalytics');

const short: FieldRule = {message: 'validation.password.min', isMet: text => text.length >= 8};
const message = 'Password should be 8 characters or more';

const renderField = async (props: Partial<FormTextFieldProps> = {}) => {
  const field = new TextFieldModel([short], 'label.password', '(201) 555-0123');
  await render(<FormTextField field={field} {...props} />);
  return {field, input: screen.getByLabelText('Password')};
};

it('tells of an error once the user has left the field', async () => {
  const {input} = await renderField();
  await fireEvent(input, 'focus');
  await fireEvent.changeText(input, 'abc');
  expect(screen.queryByText(message)).toBeNull();

  await fireEvent(input, 'blur');
  expect(screen.getByText(message)).toBeTruthy();
});

it('tells of an error at once where its owner wants it', async () => {
  const {input} = await renderField({alwaysShowError: true});
  await fireEvent(input, 'focus');
  expect(screen.queryByText(message)).toBeNull();
  await fireEvent.changeText(input, 'abc');
  expect(screen.getByText(message)).toBeTruthy();
});

import {act, render, screen} from '@testing-library/react-native';
import {changeLanguage} from '@/i18n/i18n';
import {Text} from './Text';

it('greets in Spanish without a blank before the comma or the next line', async () => {
  await changeLanguage('es');
  await render(<Text options={{name: 'Carlos'}}>vexa_reassessment_intro_welcomemsg</Text>);
  expect(screen.getByText(/Carlos/).props.children).toBe('Carlos,\n¡Veamos cómo te va!');
  await act(() => changeLanguage('en'));
});

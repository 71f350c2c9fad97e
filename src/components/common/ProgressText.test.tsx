import {render, screen} from '@testing-library/react-native';
import {ProgressText} from './ProgressText';

it.each([
  [{currentValue: 35, targetValue: 60, active: true}, '35/60min'],
  [{currentValue: 0, targetValue: 60}, '-/60min'],
  [{currentValue: 0, targetValue: 60, active: true}, '0/60min'],
  [{}, '-/0min'],
])('%j reads %s', async (values, text) => {
  await render(<ProgressText fontSize="title" {...values} />);
  const shown = screen.getAllByText(/.+/).map(element => element.props.children);
  expect(shown.join('')).toBe(text);
});

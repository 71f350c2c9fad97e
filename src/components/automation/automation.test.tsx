/*
 * Drives the input controller as automation would, by test ids, and reads the result from the
 * shared root store. It covers a leading minus, a decimal, a trailing minus and an emptied field.
 */
import {fireEvent, render, screen} from '@testing-library/react-native';
import {rootStore} from '@/stores/useStore';
import {AutomationInputController} from './AutomationInputController';

const type = (end: string, text: string) =>
  fireEvent.changeText(screen.getByTestId(`exercise_automation_input_${end}`), text);

test('typed angles reach the mock sensor in whole degrees', async () => {
  await render(<AutomationInputController />);
  await type('x', '-30');
  await type('y', '7.9');
  await type('z', '5-');
  await fireEvent.press(screen.getByTestId('exercise_automation_input_submit'));
  expect(rootStore.mockSession.angle).toEqual({pitch: -30, yaw: 7, roll: -5});

  // The emptied field counts as 0, while the other two still send what was typed before the first
  // submit.
  await type('x', '');
  await fireEvent.press(screen.getByTestId('exercise_automation_input_submit'));
  expect(rootStore.mockSession.angle).toEqual({pitch: 0, yaw: 7, roll: -5});
});

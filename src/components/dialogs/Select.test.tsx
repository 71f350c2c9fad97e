/*
 * Takes Select through one whole choice: the field opens the list, a radio item is picked, the
 * footer button confirms, and the field then shows the new item.
 */
import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Analytics} from '@/services/analytics/Analytics';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {Select} from './Select';

/**
 * The spy still runs the real method; it just counts the calls.
 */
const sendEvent = jest.spyOn(Analytics, 'sendEvent');
const GENDERS = ['male', 'female'];

// The queue is shared at module level, so a dialog left by an earlier test could hold back this
// list.
beforeEach(() => {
  jest.useFakeTimers();
  ModalQueueService.clear();
});

test('shows the chosen item, and leaves all reports to its owner', async () => {
  const onPress = jest.fn();
  await render(
    <Select
      defaultItem="male"
      footerLabel="save"
      items={GENDERS}
      label="gender_at_birth"
      labelGenerator={gender => gender ?? ''}
      onPress={onPress}
    />,
  );
  await fireEvent.press(screen.getByText('male'));
  await fireEvent.press(screen.getByRole('radio', {name: 'female'}));
  await fireEvent.press(screen.getByRole('button', {name: 'Save'}));
  // Moves the fake clock on, so that timers started by the confirmation have run before the
  // checks.
  await passTime(400);

  expect(onPress).toHaveBeenCalledWith('female');
  expect(screen.getByText('female')).toBeTruthy();
  expect(sendEvent).not.toHaveBeenCalled();
});

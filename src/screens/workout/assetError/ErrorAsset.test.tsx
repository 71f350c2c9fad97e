/*
 * Drives ErrorAsset through opening, a second render while open, the button and the hiding of the
 * sheet. It checks that one opening gives one log entry and that onClose comes before onModalHide.
 */
import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {Logger} from '@/services/logger/Logger';
import {ErrorAsset} from './ErrorAsset';

const SHADOW = 'https://media.example/bridge/shadow.json';
const plan = {carePlan: {id: 7, name: 'Low back'}, playlist: {id: 3, ordinal: 2}};
const exercise = {id: 31, code: 'bridge', assets: {live: '', loop: '', shadow: SHADOW}};

// The sheet's movement runs on timers, which passTime moves forward by hand.
beforeEach(() => jest.useFakeTimers());

test('each opening is logged once, and the exercise is skipped when the sheet has gone', async () => {
  const log = jest.spyOn(Logger, 'log').mockImplementation(() => {});
  const steps: string[] = [];
  const draw = (isVisible: boolean) => (
    <ErrorAsset
      {...plan}
      exercise={exercise}
      isVisible={isVisible}
      onClose={() => steps.push('close')}
      onModalHide={() => steps.push('hidden')}
    />
  );
  const {rerender} = await render(draw(true));
  // Visibility hasn't changed, so this render must not log again.
  await rerender(draw(true));
  await passTime(400);
  expect(log.mock.calls.map(([, , event, text]) => [event, text])).toEqual([
    [
      'skip_corrupted_asset',
      `error: {"CP":{"Id":7,"Name":"Low back"},"Block":{},"PL":{"Id":3,"Ordinal":2},"item":{"id":31,"name":"bridge"},"asset":{"type":"json","link":"${SHADOW}"}}`,
    ],
  ]);
  await fireEvent.press(screen.getByText('Skip exercise'));
  // The button only calls onClose; hiding the sheet is up to the owner, played here by the second
  // draw.
  await rerender(draw(false));
  await passTime(400);
  expect(steps).toEqual(['close', 'hidden']);
});

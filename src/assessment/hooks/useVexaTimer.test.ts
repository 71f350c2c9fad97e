import {passTime} from '@simulator/testing/passTime';
import {act, renderHook} from '@testing-library/react-native';
import {useVexaTimer} from './useVexaTimer';

test('a countdown goes on from where it was interrupted, and has only ended once it ran', async () => {
  jest.useFakeTimers();
  const {result} = await renderHook(() => useVexaTimer(3));
  const read = () => {
    const {vexaTimer, isVexaTimerRunning, timerInterrupted} = result.current;
    return [vexaTimer, isVexaTimerRunning, timerInterrupted];
  };
  await act(() => result.current.cancelVexaTimer());
  expect(read()).toEqual([3, null, false]);
  await act(() => result.current.start());
  await passTime(2000);
  await act(() => result.current.stopTimer());
  await passTime(2000);
  expect(read()).toEqual([1, false, true]);
  await act(() => result.current.restartVexaTimer());
  expect(read()).toEqual([1, true, false]);
  await passTime(5000);
  expect(read()).toEqual([-1, false, false]);
});

import {simulatedPhone} from '@/platform/simulatedPhone';
import {useOnDayChange} from './useOnDayChange';

const MINUTE = 60_000;

test('each new day is told once, however the phone gets there', async () => {
  jest.useFakeTimers({now: new Date(2027, 0, 4, 23, 59, 30)});
  const onNewDay = jest.fn();
  const {remove} = useOnDayChange.addListener(onNewDay);
  const stop = useOnDayChange.start();
  const sleepUntil = (day: number) => {
    simulatedPhone.turn({appState: 'background'});
    jest.setSystemTime(new Date(2027, 0, day, 8));
    simulatedPhone.turn({appState: 'active'});
  };
  await jest.advanceTimersByTimeAsync(29_999);
  expect(onNewDay).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(1);
  expect(onNewDay).toHaveBeenCalledTimes(1);
  sleepUntil(5);
  expect(onNewDay).toHaveBeenCalledTimes(1);
  sleepUntil(8);
  expect(onNewDay).toHaveBeenCalledTimes(2);
  // Somebody sets the clock while the app is open.
  jest.setSystemTime(new Date(2027, 0, 9, 8));
  await jest.advanceTimersByTimeAsync(2 * MINUTE);
  expect(onNewDay).toHaveBeenCalledTimes(3);
  remove();
  stop();
  await jest.advanceTimersByTimeAsync(3 * 24 * 60 * MINUTE);
  expect(onNewDay).toHaveBeenCalledTimes(3);
  jest.useRealTimers();
});

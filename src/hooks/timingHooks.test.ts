import {passTime} from '@simulator/testing/passTime';
import {act, renderHook} from '@testing-library/react-native';
import {useCounter} from './useCounter';
import {useDebounceEffect} from './useDebounceEffect';
import {useInterval} from './useInterval';
import {useLater} from './useLater';
import {useThrottledFn} from './useThrottledFn';
import {useTimer} from './useTimer';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

describe('useTimer', () => {
  it('counts down to 0 and stops there', async () => {
    const handleTick = jest.fn();
    const {result} = await renderHook(() => useTimer(3));
    expect(result.current).toMatchObject({timer: 3, isRunning: null});

    await act(async () => result.current.start(handleTick));
    await act(async () => result.current.start(() => handleTick('second start')));
    await passTime(10_000);

    expect(handleTick.mock.calls).toEqual([[2], [1], [0]]);
    expect(result.current).toMatchObject({timer: 0, isRunning: false});
  });

  it('starts anew from the latest number of its owner', async () => {
    const {result, rerender} = await renderHook(useTimer, {initialProps: 3});
    const {start, cancel, setTimer} = result.current;
    await act(async () => start());
    await passTime(1000);
    await act(async () => cancel());
    expect(result.current).toMatchObject({timer: 2, isRunning: false});

    await rerender(10);
    await act(async () => start());
    expect(result.current.timer).toBe(10);
    await act(async () => setTimer(5));
    await passTime(1000);
    expect(result.current).toMatchObject({timer: 4, isRunning: true});
  });
});

it('useCounter reports one second beyond its limit and stops', async () => {
  const handleTick = jest.fn();
  const {result} = await renderHook(() => useCounter());
  await act(async () => result.current.startCounter(2, handleTick));
  await passTime(1000);
  expect(result.current).toMatchObject({counter: 1, isCounterRunning: true});

  await act(async () => result.current.setCounter(0));
  await passTime(10_000);
  expect(handleTick.mock.calls).toEqual([[1], [1], [2], [3]]);
  expect(result.current.isCounterRunning).toBe(false);
});

it('useInterval calls the newest callback in step with its delay', async () => {
  const calls: string[] = [];
  const {rerender} = await renderHook(
    ({name, delay}: {name: string; delay: number | null}) =>
      useInterval(() => calls.push(name), delay),
    {initialProps: {name: 'first', delay: null}},
  );
  await passTime(5000);
  await rerender({name: 'second', delay: 500});
  await passTime(400);
  await rerender({name: 'third', delay: 500});
  await passTime(100);
  expect(calls).toEqual(['third']);
});

it('useDebounceEffect runs once after a burst of changes', async () => {
  const save = jest.fn();
  const {rerender} = await renderHook((text: string) => useDebounceEffect(save, [text], 300), {
    initialProps: 'a',
  });
  await passTime(200);
  await rerender('ab');
  await passTime(200);
  expect(save).not.toHaveBeenCalled();
  await passTime(100);
  expect(save).toHaveBeenCalledTimes(1);
});

describe('useThrottledFn', () => {
  /** Calls at the given times, and tells when what ran. */
  const runsOf = async (calls: number[], ...options: [number?, {trailing?: boolean}?]) => {
    const start = Date.now();
    const runs: [number, number][] = [];
    const run = (call: number) => runs.push([Date.now() - start, call]);
    const {result, rerender} = await renderHook(() => {
      const [wait, edges] = options;
      return useThrottledFn(run, wait, edges, []);
    });
    for (const call of calls) {
      await passTime(start + call - Date.now());
      result.current(call);
      await rerender({});
    }
    await passTime(10_000);
    return runs;
  };

  it('runs once at the end of the window, with the latest call', async () => {
    expect(await runsOf([0, 300, 800])).toEqual([[1000, 800]]);
  });

  it('drops further calls where only the first one counts', async () => {
    expect(await runsOf([0, 700, 1600], 1500, {trailing: false})).toEqual([
      [0, 0],
      [1600, 1600],
    ]);
  });
});

it('nothing ticks on after its owner has gone', async () => {
  const handleTick = jest.fn();
  const {result, unmount} = await renderHook(() => {
    useInterval(handleTick, 100);
    useDebounceEffect(handleTick, [], 50);
    return {...useTimer(5), ...useCounter(), later: useLater()};
  });
  await act(async () => {
    result.current.start(handleTick);
    result.current.startCounter(5, handleTick);
    result.current.later(1000, handleTick);
  });
  await unmount();
  result.current.start(handleTick);
  result.current.later(1000, handleTick);
  await passTime(10_000);
  expect(handleTick).not.toHaveBeenCalled();
});

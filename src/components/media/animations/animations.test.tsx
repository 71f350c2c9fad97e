import {createAnimation} from '@simulator/testing/createAnimation';
import {passTime} from '@simulator/testing/passTime';
import {render} from '@testing-library/react-native';
import type {AnimationProps} from '@/platform/animation';
import {AnimationFlow} from './AnimationFlow';
import {AnimationSequence} from './AnimationSequence';

/** What the player was last handed. */
let shown: AnimationProps;
jest.mock('@/platform/animation', () => ({
  Animation: (props: AnimationProps) => {
    shown = props;
    return null;
  },
}));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

describe('a gauge', () => {
  const source = createAnimation(100);
  const onFinish = jest.fn();
  beforeEach(() => onFinish.mockClear());

  // The toolkit's native driver takes no time in tests.
  const draw = (value: number, options = {}) => (
    <AnimationFlow
      {...{source, value, onFinish, ...options}}
      hasDefaultValue
      useNativeDriver={false}
    />
  );

  test('takes as long as the file does from its start', async () => {
    const {rerender} = await render(draw(0.5));
    expect(shown.progress).toBe(0.5);
    await rerender(draw(0.75));
    await passTime(1500);
    expect(shown.progress).toBeCloseTo(0.625, 1);
    await passTime(1450);
    expect(onFinish).not.toHaveBeenCalled();
    await passTime(100);
    expect(shown.progress).toBe(0.75);
    expect(onFinish).toHaveBeenCalledTimes(1);
  });

  test.each([
    ['goes back', false, 0.2, 0.4],
    ['stays, and jumps back before it rises', true, 0.8, 0.4],
  ])('with a lower value it %s', async (_, allowBackward, lowered, raised) => {
    const options = {allowBackward, duration: 1};
    const {rerender} = await render(draw(0.8, options));
    await rerender(draw(0.2, options));
    await passTime(50);
    expect(shown.progress).toBeCloseTo(lowered);
    await rerender(draw(0.4, options));
    await passTime(50);
    expect(shown.progress).toBeCloseTo(raised);
  });
});

describe('a sequence', () => {
  const TWO_STATES = createAnimation(100, [
    [0, 'regular'],
    [25, 'a'],
    [50, 'regular'],
    [75, 'B'],
    [100, 'regular'],
  ]);
  const onFinish = jest.fn();
  beforeEach(() => onFinish.mockClear());
  const draw = (marker: string, source = TWO_STATES) => (
    <AnimationSequence {...{source, marker, onFinish}} useNativeDriver={false} />
  );

  test('moves from state to state through the rest pose', async () => {
    const {rerender} = await render(draw('a'));
    await passTime(1050);
    expect(shown.progress).toBe(0.25);
    await rerender(draw('b'));
    await passTime(2100);
    expect(shown.progress).toBe(0.75);
    expect(onFinish.mock.calls).toEqual([[true], [true]]);
  });

  test('reports the way that another wish cuts, and nothing once it is gone', async () => {
    const {rerender, unmount} = await render(draw('a'));
    await passTime(500);
    await rerender(draw('b'));
    expect(onFinish.mock.calls).toEqual([[false]]);
    await unmount();
    await passTime(5000);
    expect(onFinish).toHaveBeenCalledTimes(1);
  });

  test('a single state answers to every name', async () => {
    const source = createAnimation(50, [
      [0, 'regular'],
      [25, 's'],
      [50, 'regular'],
    ]);
    const {rerender} = await render(draw('regular', source));
    await rerender(draw('whatever', source));
    await passTime(1050);
    expect(shown.progress).toBe(0.5);
    await rerender(draw('else', source));
    await passTime(1050);
    expect(shown.progress).toBe(0.5);
    await rerender(draw('regular', source));
    await passTime(1050);
    expect(shown.progress).toBe(1);
  });
});

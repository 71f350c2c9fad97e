import {
  type ComponentRef,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {Animated, View} from 'react-native';
import {useNewest} from '@/utils/useNewest';
import {FrameClock} from './FrameClock';
import {LottiePicture} from './LottiePicture';
import type {AnimationProps} from './types';

export function SimulatedAnimation({
  source,
  progress,
  loop = false,
  isPaused = false,
  autoPlay = false,
  duration = (source.op / source.fr) * 1000,
  resizeMode = 'contain',
  colorFilters = [],
  onFinish,
  onLoaded,
  style,
  testID,
  ref,
}: AnimationProps) {
  const box = useRef<ComponentRef<typeof View>>(null);
  const picture = useRef<LottiePicture | null>(null);
  const reports = useNewest({onFinish, onLoaded});
  const [clock] = useState(
    () =>
      new FrameClock(
        frame => picture.current?.draw(frame),
        isCancelled => reports.current.onFinish?.(isCancelled),
      ),
  );

  const play = (from: number, to: number) =>
    clock.play({from, to, framesPerMs: source.op / duration, isLoop: loop});

  const playRest = () => play(clock.frame < source.op ? clock.frame : 0, source.op);

  useImperativeHandle(ref, () => ({
    play: (startFrame, endFrame) =>
      startFrame === undefined || endFrame === undefined ? playRest() : play(startFrame, endFrame),
    reset: () => clock.show(0),
    pause: () => clock.pause(),
    resume: () => clock.resume(),
  }));

  useEffect(() => {
    // In tests there is no page to draw on; time passes all the same.
    if (typeof HTMLElement !== 'undefined' && box.current instanceof HTMLElement) {
      picture.current = new LottiePicture(box.current, source, resizeMode);
      picture.current.draw(clock.frame);
    }
    return () => {
      picture.current?.remove();
      picture.current = null;
    };
  }, [clock, source, resizeMode]);

  const paint = JSON.stringify(colorFilters);
  // biome-ignore lint/correctness/useExhaustiveDependencies: `paint` says what the filters do, and each picture is painted anew
  useEffect(() => picture.current?.paint(colorFilters), [paint, source, resizeMode]);

  useEffect(() => {
    const show = (value: number) => clock.show(value * source.op);
    if (progress instanceof Animated.Value) {
      const listener = progress.addListener(({value}) => show(value));
      return () => progress.removeListener(listener);
    }
    if (progress !== undefined) {
      show(progress);
    }
  }, [clock, progress, source]);

  const begin = useEffectEvent(playRest);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each file is loaded and played anew
  useEffect(() => {
    reports.current.onLoaded?.();
    if (autoPlay) {
      begin();
    }
    return () => clock.stop();
  }, [clock, source, autoPlay]);

  useEffect(() => {
    if (isPaused) {
      clock.pause();
      return () => clock.resume();
    }
  }, [clock, isPaused]);

  return <View ref={box} style={style} testID={testID} />;
}

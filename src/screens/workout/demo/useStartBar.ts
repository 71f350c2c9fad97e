import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {Animated, Easing} from 'react-native';
import {MS_IN_SEC} from '@/constants/appConstants';
import {DEMO_ANIMATION_VALUE, DEMO_TIMER} from '@/constants/trainingConstants';

interface StartBarOptions {
  /** False stops the bar. The next start begins with an empty one. */
  isStarted: boolean;
  isPaused: boolean;
  /** The bar is full. */
  onAnimationDone: () => void;
}

const DURATION = DEMO_TIMER * MS_IN_SEC;

/** Fills a bar evenly, as long as it is not paused. */
export function useStartBar({isStarted, isPaused, onAnimationDone}: StartBarOptions) {
  const [progress] = useState(() => new Animated.Value(0));
  const [round, setRound] = useState(0);
  /** ms of this round that are over */
  const elapsed = useRef(0);
  const finish = useEffectEvent(onAnimationDone);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each round begins with an empty bar
  useEffect(() => {
    // Not at the end: the page is still in sight while the exercise opens above it.
    if (isStarted) {
      elapsed.current = 0;
      progress.setValue(0);
    }
  }, [progress, isStarted, round]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each round runs anew
  useEffect(() => {
    if (!isStarted || isPaused) {
      return;
    }
    const startedAt = performance.now();
    const duration = Math.max(DURATION - elapsed.current, 0);
    const filling = Animated.timing(progress, {
      toValue: DEMO_ANIMATION_VALUE,
      duration,
      easing: Easing.linear,
      useNativeDriver: true,
    });
    filling.start();
    const timer = setTimeout(() => finish(), duration);
    return () => {
      clearTimeout(timer);
      filling.stop();
      elapsed.current += performance.now() - startedAt;
    };
  }, [progress, isStarted, isPaused, round]);

  return {progress, replay: () => setRound(count => count + 1)};
}

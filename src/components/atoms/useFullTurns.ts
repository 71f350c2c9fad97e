import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';
import {useIsInFront} from '@/hooks/useIsInFront';

/** Runs from 0 to 1 again and again, each time in so many ms, while the user can see it. */
export function useRounds(duration: number, easing?: (progress: number) => number): Animated.Value {
  const [progress] = useState(() => new Animated.Value(0));
  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront) {
      return;
    }
    const running = Animated.loop(
      Animated.timing(progress, {toValue: 1, duration, easing, useNativeDriver: true}),
    );
    // On phones every round begins where the value stands now: after a rest that can be near its end.
    progress.setValue(0);
    running.start();
    return () => running.stop();
  }, [progress, duration, easing, isInFront]);
  return progress;
}

/** Turns a view round and round, each time in so many ms. Returns the angle for its `rotate`. */
export const useFullTurns = (duration: number) =>
  useRounds(duration, Easing.linear).interpolate({
    inputRange: [0, 1],
    outputRange: ['0deg', '360deg'],
  });

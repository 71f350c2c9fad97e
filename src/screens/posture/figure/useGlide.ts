import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';

/** ms. The sensor reports ten times a second; a little longer joins its steps to one movement. */
export const STEP_DURATION = 150;

/** A number that moves to each new target, on phones without JavaScript. */
export function useGlide(target: number): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  useEffect(() => {
    Animated.timing(value, {
      toValue: target,
      duration: STEP_DURATION,
      easing: Easing.linear,
      useNativeDriver: true,
    }).start();
  }, [value, target]);
  useEffect(() => () => value.stopAnimation(), [value]);
  return value;
}

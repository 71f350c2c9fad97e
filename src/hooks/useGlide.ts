import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';

/** ms. The sensor reports ten times a second; a little longer joins its steps to one movement. */
export const STEP_DURATION = 150;

/** Moves a number to a new target, on phones without JavaScript. */
export const glideTo = (value: Animated.Value, toValue: number): void =>
  Animated.timing(value, {
    toValue,
    duration: STEP_DURATION,
    easing: Easing.linear,
    useNativeDriver: true,
  }).start();

/** A number that moves to each new target. */
export function useGlide(target: number): Animated.Value {
  const [value] = useState(() => new Animated.Value(0));
  useEffect(() => glideTo(value, target), [value, target]);
  useEffect(() => () => value.stopAnimation(), [value]);
  return value;
}

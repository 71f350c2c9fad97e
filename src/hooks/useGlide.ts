import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';
import {useNewest} from '@/utils/useNewest';

interface Glide {
  /** ms */
  duration: number;
  /** ms before it begins */
  delay?: number;
  easing?: (progress: number) => number;
  /** False for sizes and drawings: phones can't move those without JavaScript. */
  useNativeDriver?: boolean;
}

/** A number that moves to each new target. `from` is where it begins, if not at the first target. */
export function useGlide(
  target: number,
  {from = target, ...glide}: Glide & {from?: number},
): Animated.Value {
  const [value] = useState(() => new Animated.Value(from));
  const newestGlide = useNewest(glide);
  useEffect(() => {
    const motion = glideTo(value, target, newestGlide.current);
    return () => motion.stop();
  }, [value, target]);
  return value;
}

/** The same for a target that changes outside React. */
export function glideTo(
  value: Animated.Value,
  toValue: number,
  glide: Glide,
): Animated.CompositeAnimation {
  const motion = Animated.timing(value, {useNativeDriver: true, ...glide, toValue});
  motion.start();
  return motion;
}

/** The sensor reports ten times a second; a little longer joins its steps to one movement. */
export const SENSOR_STEP: Glide = {duration: 150, easing: Easing.linear};

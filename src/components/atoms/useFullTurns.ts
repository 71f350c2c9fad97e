import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';

/** Turns a view round and round, each time in so many ms. Returns the angle for its `rotate`. */
export function useFullTurns(duration: number) {
  const [turn] = useState(() => new Animated.Value(0));
  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(turn, {toValue: 1, duration, easing: Easing.linear, useNativeDriver: true}),
    );
    turning.start();
    return () => turning.stop();
  }, [turn, duration]);
  return turn.interpolate({inputRange: [0, 1], outputRange: ['0deg', '360deg']});
}

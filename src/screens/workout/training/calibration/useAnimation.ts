import {useEffect, useState} from 'react';
import {Animated, Easing} from 'react-native';

/** ms of each step */
const STEP = 300;

/**
 * Moves a panel at the foot of the page: it slides up while it grows, and leaves by fading out and
 * folding away. Without a style there is nothing to draw.
 */
export function useAnimation(isVisible: boolean, height: number) {
  const [isDrawn, setDrawn] = useState(isVisible);
  const [motion] = useState(() => ({
    offset: new Animated.Value(height),
    height: new Animated.Value(0),
    opacity: new Animated.Value(0),
  }));
  if (isVisible && !isDrawn) {
    setDrawn(true);
  }

  useEffect(() => {
    const move = (value: Animated.Value, toValue: number) =>
      // A height can't be animated without JavaScript.
      Animated.timing(value, {
        toValue,
        duration: STEP,
        easing: Easing.linear,
        useNativeDriver: false,
      });
    if (isVisible) {
      motion.opacity.setValue(1);
    }
    const animation = isVisible
      ? Animated.parallel([move(motion.offset, 0), move(motion.height, height)])
      : Animated.sequence([move(motion.opacity, 0), move(motion.height, 0)]);
    animation.start(({finished}) => {
      if (finished && !isVisible) {
        motion.offset.setValue(height);
        setDrawn(false);
      }
    });
    return () => animation.stop();
  }, [isVisible, height, motion]);

  const {offset, ...size} = motion;
  return isDrawn ? {...size, transform: [{translateY: offset}]} : undefined;
}

import {memo, useEffect, useState} from 'react';
import {Animated, Easing, StyleSheet} from 'react-native';
import {useControlName} from '@/components/common/useControlName';
import {colors} from '@/theme/colors';

interface LoaderProps {
  /** For dark backgrounds. */
  darkMode?: boolean;
}

/** ms */
const FULL_TURN = 1000;

export const Loader = memo(function Loader({darkMode = false}: LoaderProps) {
  const label = useControlName('loading');
  const [turn] = useState(() => new Animated.Value(0));

  useEffect(() => {
    const turning = Animated.loop(
      Animated.timing(turn, {
        toValue: 1,
        duration: FULL_TURN,
        easing: Easing.linear,
        useNativeDriver: true,
      }),
    );
    turning.start();
    return () => turning.stop();
  }, [turn]);

  const rotate = turn.interpolate({inputRange: [0, 1], outputRange: ['0deg', '360deg']});
  return (
    <Animated.Image
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      source={darkMode ? whiteLoader : loader}
      style={[styles.picture, !darkMode && styles.branded, {transform: [{rotate}]}]}
    />
  );
});

const loader = require('@/assets/images/loader.png');
const whiteLoader = require('@/assets/images/loader_white.png');

const styles = StyleSheet.create({
  picture: {width: 36, height: 36},
  branded: {tintColor: colors.primary},
});

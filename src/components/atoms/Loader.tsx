import {memo} from 'react';
import {Animated, StyleSheet} from 'react-native';
import {useControlName} from '@/components/common/useControlName';
import {colors} from '@/theme/colors';
import {useFullTurns} from './useFullTurns';

interface LoaderProps {
  /** For dark backgrounds. */
  darkMode?: boolean;
}

/** ms */
const FULL_TURN = 1000;

export const Loader = memo(function Loader({darkMode = false}: LoaderProps) {
  const label = useControlName('loading');
  const rotate = useFullTurns(FULL_TURN);
  return (
    <Animated.Image
      accessible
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

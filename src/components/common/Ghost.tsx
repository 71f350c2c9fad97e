import {type ReactNode, useId} from 'react';
import {
  Animated,
  type DimensionValue,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {Defs, LinearGradient, Rect, Stop, Svg} from 'react-native-svg';
import {useRounds} from '@/components/atoms/useFullTurns';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {colors} from '@/theme/colors';
import {useControlName} from './useControlName';

interface GhostProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** Grey shapes on white where content will appear, with a shine that passes over them. */
export function Ghost({style, children}: GhostProps) {
  const label = useControlName('loading');
  return (
    <View
      accessible
      accessibilityLabel={label}
      accessibilityRole="progressbar"
      style={[styles.ghost, style]}
    >
      {children}
      <Shine />
    </View>
  );
}

interface GhostLineProps {
  width: DimensionValue;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/** Stands for a text, or for a picture when it is high. */
export const GhostLine = ({width, height = 12, style}: GhostLineProps) => (
  <View style={[styles.line, {width, height, borderRadius: Math.min(height / 2, 12)}, style]} />
);

const SHINE_WIDTH = 160;

/** ms, the pause before the next one included */
const SHINE_TIME = 1800;

/** White, so that it shows only over the shapes. */
function Shine() {
  const gradient = useId();
  const progress = useRounds(SHINE_TIME);
  const translateX = progress.interpolate({
    inputRange: [0, 1],
    outputRange: [-SHINE_WIDTH, SCREEN_WIDTH],
  });
  return (
    <Animated.View style={[styles.shine, {transform: [{translateX}]}]}>
      <Svg height="100%" width="100%">
        <Defs>
          <LinearGradient id={gradient} x1="0" x2="1" y1="0" y2="0">
            <Stop offset="0" stopColor={colors.white} stopOpacity={0} />
            <Stop offset="0.5" stopColor={colors.white} stopOpacity={0.7} />
            <Stop offset="1" stopColor={colors.white} stopOpacity={0} />
          </LinearGradient>
        </Defs>
        <Rect fill={`url(#${gradient})`} height="100%" width="100%" />
      </Svg>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  ghost: {overflow: 'hidden'},
  line: {backgroundColor: colors.grey_shade2},
  shine: {...StyleSheet.absoluteFill, width: SHINE_WIDTH, pointerEvents: 'none'},
});

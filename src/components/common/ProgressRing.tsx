import type {ComponentProps, ReactNode} from 'react';
import {Animated, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Circle, Svg} from 'react-native-svg';
import {useGlide} from '@/hooks/useGlide';

interface ProgressRingProps {
  /** Diameter in points. */
  size: number;
  lineWidth: number;
  /** Percent; held between 0 and 100. */
  fill: number;
  fillColor: string;
  backgroundColor: string;
  /** Where the ring starts, in degrees clockwise from the top. */
  startAngle?: number;
  /** How far the full ring reaches, in degrees. */
  sweepAngle?: number;
  /** Lengths of the dashes and gaps of the background. */
  backgroundDash?: [dash: number, gap: number];
  style?: StyleProp<ViewStyle>;
  /** Shown in the centre. */
  children?: ReactNode;
}

interface ViewHint {
  collapsable?: boolean;
}

/** ms */
const FILL_DURATION = 500;

/** Animated components get a hint for native views that a browser's drawing doesn't know. */
const PlainCircle = ({collapsable: _, ...circle}: ComponentProps<typeof Circle> & ViewHint) => (
  <Circle {...circle} />
);

const AnimatedCircle = Animated.createAnimatedComponent(PlainCircle);

/** A ring that fills with rounded line ends. */
export function ProgressRing({
  size,
  lineWidth,
  fill,
  fillColor,
  backgroundColor,
  startAngle = 0,
  sweepAngle = 360,
  backgroundDash,
  style,
  children,
}: ProgressRingProps) {
  const share = Number.isFinite(fill) ? Math.min(Math.max(fill, 0), 100) : 0;
  const shownFill = useGlide(share, {from: 0, duration: FILL_DURATION, useNativeDriver: false});
  const radius = (size - lineWidth) / 2;
  const circumference = 2 * Math.PI * radius;
  const arc = (circumference * sweepAngle) / 360;
  const circle = {
    cx: size / 2,
    cy: size / 2,
    r: radius,
    fill: 'none',
    strokeWidth: lineWidth,
    strokeLinecap: 'round',
    // A circle's own line starts at three o'clock.
    transform: `rotate(${startAngle - 90} ${size / 2} ${size / 2})`,
  } as const;

  return (
    <View style={[{width: size, height: size}, style]}>
      <Svg height={size} width={size}>
        <Circle
          {...circle}
          stroke={backgroundColor}
          strokeDasharray={backgroundDash ?? (sweepAngle < 360 ? [arc, circumference] : undefined)}
        />
        <AnimatedCircle
          {...circle}
          // The round ends would leave a dot on an empty ring.
          opacity={shownFill.interpolate({inputRange: [0, 0.5, 100], outputRange: [0, 1, 1]})}
          stroke={fillColor}
          strokeDasharray={[arc, circumference]}
          strokeDashoffset={shownFill.interpolate({inputRange: [0, 100], outputRange: [arc, 0]})}
        />
      </Svg>
      <View style={styles.centre}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  centre: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});

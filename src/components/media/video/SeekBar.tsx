import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {DragBar} from '@/components/atoms/DragBar';
import {colors} from '@/theme/colors';

interface SeekBarProps {
  /** In seconds, like the others. */
  currentTime: number;
  duration: number;
  /** In points. */
  length: number;
  onStart: () => void;
  onChange: (time: number) => void;
  onEnd: () => void;
  accessibilityLabel: string;
  /** Of the knob and of what has passed; white unless given. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** The bar goes in tenths of a second. */
const STEPS_PER_SECOND = 10;
/** What a key or a screen reader's gesture moves, in seconds. */
const STRIDE = 5;

const TOUCH_HEIGHT = 60;
const KNOB_SIZE = 12;

export function SeekBar({
  currentTime,
  duration,
  length,
  onStart,
  onChange,
  onEnd,
  accessibilityLabel,
  color = colors.white,
  style,
}: SeekBarProps) {
  const passed = duration > 0 ? Math.min(currentTime / duration, 1) * length : 0;
  return (
    <DragBar
      accessibilityLabel={accessibilityLabel}
      length={length}
      max={duration}
      onChange={time => onChange(Math.round(time * STEPS_PER_SECOND) / STEPS_PER_SECOND)}
      onEnd={onEnd}
      onStart={onStart}
      stride={STRIDE}
      style={[styles.touchArea, style]}
      value={currentTime}
    >
      <View style={styles.track} />
      <View style={[styles.track, styles.passed, {width: passed, backgroundColor: color}]} />
      <View style={[styles.knob, {left: passed - KNOB_SIZE / 2, backgroundColor: color}]} />
    </DragBar>
  );
}

const styles = StyleSheet.create({
  touchArea: {height: TOUCH_HEIGHT, justifyContent: 'center'},
  track: {
    position: 'absolute',
    left: 0,
    width: '100%',
    height: 4,
    borderRadius: 2,
    backgroundColor: colors.white,
    opacity: 0.4,
    pointerEvents: 'none',
  },
  passed: {opacity: 1},
  knob: {
    position: 'absolute',
    width: KNOB_SIZE,
    height: KNOB_SIZE,
    borderRadius: KNOB_SIZE / 2,
    pointerEvents: 'none',
  },
});

import {useRef} from 'react';
import {
  type GestureResponderEvent,
  type KeyDownEvent,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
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
  style?: StyleProp<ViewStyle>;
}

/** The bar goes in tenths of a second. */
const STEPS_PER_SECOND = 10;
/** What a key or a screen reader's gesture moves, in seconds. */
const STRIDE = 5;
const KEYS: Record<string, number> = {ArrowLeft: -STRIDE, ArrowRight: STRIDE};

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
  style,
}: SeekBarProps) {
  /** Where the bar starts on the page: the finger may leave the bar while it drags. */
  const barStart = useRef(0);

  const moveTo = (time: number) => {
    const step = Math.round(time * STEPS_PER_SECOND) / STEPS_PER_SECOND;
    onChange(Math.min(Math.max(step, 0), duration));
  };
  const follow = ({nativeEvent}: GestureResponderEvent) =>
    moveTo(((nativeEvent.pageX - barStart.current) / length) * duration);

  const jump = (seconds: number) => {
    onStart();
    moveTo(currentTime + seconds);
    onEnd();
  };
  const handleKey = ({nativeEvent}: KeyDownEvent) => {
    const seconds = KEYS[nativeEvent.key];
    if (seconds) {
      jump(seconds);
    }
  };

  const passed = duration > 0 ? Math.min(currentTime / duration, 1) * length : 0;
  return (
    <View
      accessibilityActions={[{name: 'increment'}, {name: 'decrement'}]}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="adjustable"
      accessible
      aria-valuemax={Math.round(duration)}
      aria-valuemin={0}
      aria-valuenow={Math.round(currentTime)}
      focusable
      onAccessibilityAction={({nativeEvent}) =>
        jump(nativeEvent.actionName === 'increment' ? STRIDE : -STRIDE)
      }
      onKeyDown={handleKey}
      onMoveShouldSetResponder={() => true}
      onResponderGrant={event => {
        barStart.current = event.nativeEvent.pageX - event.nativeEvent.locationX;
        onStart();
        follow(event);
      }}
      onResponderMove={follow}
      onResponderRelease={onEnd}
      onResponderTerminate={onEnd}
      onResponderTerminationRequest={() => false}
      onStartShouldSetResponder={() => true}
      style={[styles.touchArea, {width: length}, style]}
    >
      <View style={styles.track} />
      <View style={[styles.track, styles.passed, {width: passed}]} />
      <View style={[styles.knob, {left: passed - KNOB_SIZE / 2}]} />
    </View>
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
    backgroundColor: colors.white,
    pointerEvents: 'none',
  },
});

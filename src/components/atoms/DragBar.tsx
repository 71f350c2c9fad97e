import {type ReactNode, useRef} from 'react';
import {
  type GestureResponderEvent,
  type KeyDownEvent,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';

interface DragBarProps {
  value: number;
  min?: number;
  max: number;
  /** What a key or a screen reader's gesture moves. */
  stride: number;
  /** In points. */
  length: number;
  /** Between each end of the bar and the value that stands there, in points. */
  inset?: number;
  disabled?: boolean;
  onStart?: () => void;
  /** Gets each place that the finger reaches, between two steps as well. */
  onChange: (value: number) => void;
  onEnd: () => void;
  accessibilityLabel: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /** What the bar looks like. It takes no touches of its own. */
  children: ReactNode;
}

const KEYS: Record<string, 1 | -1> = {ArrowLeft: -1, ArrowRight: 1};

/** Turns drags, taps, keys and the gestures of screen readers into values along a line. */
export function DragBar({
  value,
  min = 0,
  max,
  stride,
  length,
  inset = 0,
  disabled = false,
  onStart,
  onChange,
  onEnd,
  accessibilityLabel,
  testID,
  style,
  children,
}: DragBarProps) {
  /** Where the bar starts on the page: the finger may leave the bar while it drags. */
  const barStart = useRef(0);

  const moveTo = (wanted: number) => onChange(Math.min(Math.max(wanted, min), max));
  const follow = ({nativeEvent}: GestureResponderEvent) => {
    const share = (nativeEvent.pageX - barStart.current - inset) / (length - 2 * inset);
    moveTo(min + share * (max - min));
  };

  const jump = (direction: 1 | -1) => {
    onStart?.();
    moveTo(value + direction * stride);
    onEnd();
  };
  const handleKey = ({nativeEvent}: KeyDownEvent) => {
    const direction = KEYS[nativeEvent.key];
    if (direction) {
      jump(direction);
    }
  };

  const control = disabled
    ? {}
    : {
        accessibilityActions: [{name: 'increment'}, {name: 'decrement'}],
        onAccessibilityAction: ({nativeEvent}: {nativeEvent: {actionName: string}}) =>
          jump(nativeEvent.actionName === 'increment' ? 1 : -1),
        onKeyDown: handleKey,
        onMoveShouldSetResponder: () => true,
        onResponderGrant: (event: GestureResponderEvent) => {
          barStart.current = event.nativeEvent.pageX - event.nativeEvent.locationX;
          onStart?.();
          follow(event);
        },
        onResponderMove: follow,
        onResponderRelease: onEnd,
        onResponderTerminate: onEnd,
        onResponderTerminationRequest: () => false,
        onStartShouldSetResponder: () => true,
      };
  return (
    <View
      {...control}
      accessibilityLabel={accessibilityLabel}
      accessibilityRole="adjustable"
      accessible
      aria-disabled={disabled}
      aria-valuemax={Math.round(max)}
      aria-valuemin={min}
      aria-valuenow={Math.round(value)}
      focusable={!disabled}
      style={[{width: length}, style]}
      testID={testID}
    >
      {children}
    </View>
  );
}

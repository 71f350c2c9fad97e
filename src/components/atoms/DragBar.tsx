import {type ReactNode, useRef} from 'react';
import {
  type GestureResponderEvent,
  type KeyDownEvent,
  type StyleProp,
  View,
  type ViewStyle,
} from 'react-native';
import {phone} from '@/platform/phone';

interface DragBarProps {
  value: number;
  min?: number;
  max: number;
  /** What a key or a screen reader's gesture moves. */
  stride: number;
  /** In points. */
  length: number;
  /** Its lowest value is at the bottom. */
  isVertical?: boolean;
  /** Between each end of the bar and the value that stands there, in points. */
  inset?: number;
  disabled?: boolean;
  onStart?: () => void;
  /** Gets each place that the finger reaches, between two steps as well. */
  onChange: (value: number) => void;
  onEnd: () => void;
  accessibilityLabel: string;
  /** What screen readers say in place of the number. */
  valueText?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
  /** What the bar looks like. It takes no touches of its own. */
  children: ReactNode;
}

const KEYS: Record<string, 1 | -1> = {ArrowLeft: -1, ArrowDown: -1, ArrowRight: 1, ArrowUp: 1};

/** Turns drags, taps, keys and the gestures of screen readers into values along a line. */
export function DragBar({
  value,
  min = 0,
  max,
  stride,
  length,
  isVertical = false,
  inset = 0,
  disabled = false,
  onStart,
  onChange,
  onEnd,
  accessibilityLabel,
  valueText,
  testID,
  style,
  children,
}: DragBarProps) {
  /** Where the lowest value stands on the page: the finger may leave the bar while it drags. */
  const barStart = useRef(0);

  const moveTo = (wanted: number) => onChange(Math.min(Math.max(wanted, min), max));
  const follow = ({nativeEvent}: GestureResponderEvent) => {
    const way = isVertical
      ? barStart.current - nativeEvent.pageY
      : nativeEvent.pageX - barStart.current;
    const share = (way - inset) / (length - 2 * inset);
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
        // VoiceOver knows them from the role, and would offer them again by their English names.
        accessibilityActions:
          phone.os === 'android' ? [{name: 'increment'}, {name: 'decrement'}] : undefined,
        onAccessibilityAction: ({nativeEvent}: {nativeEvent: {actionName: string}}) =>
          jump(nativeEvent.actionName === 'increment' ? 1 : -1),
        onKeyDown: handleKey,
        onMoveShouldSetResponder: () => true,
        onResponderGrant: (event: GestureResponderEvent) => {
          const {pageX, pageY, locationX, locationY} = event.nativeEvent;
          barStart.current = isVertical ? pageY - locationY + length : pageX - locationX;
          onStart?.();
          follow(event);
          // Else an Android page that scrolls takes the finger away once it strays a little up or down.
          return true;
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
      aria-valuetext={valueText}
      focusable={!disabled}
      style={[isVertical ? {height: length} : {width: length}, style]}
      testID={testID}
    >
      {children}
    </View>
  );
}

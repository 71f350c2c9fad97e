/*
 * Draws a bar with a sliding knob, fully controlled by its owner. The owner passes a look for on,
 * a look for off and the shared properties; calculateCurrentProps merges the look that applies
 * with the shared ones. A press just calls onToggle, and the knob moves once the owner passes a
 * new toggleState. The knob's travel depends on the measured width, so layout has to run before it
 * can stand at the right end.
 */
import {type FC, useState} from 'react';
import {
  Animated,
  type LayoutChangeEvent,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {useGlide} from '@/hooks/useGlide';
import {phone} from '@/platform/phone';
import {colors} from '@/theme/colors';
import {testId} from '@/utils/testId';
import {calculateCurrentProps, type SwitchCommonProps, type SwitchStateProps} from './switchProps';

interface SwitchProps {
  onProps: SwitchStateProps;
  offProps: SwitchStateProps;
  commonProps: SwitchCommonProps;
  /** What screen readers call it. */
  label?: string;
  containerStyle?: StyleProp<ViewStyle>;
}

/** ms */
const SLIDE_DURATION = 300;

/** A switch with something on its knob. It shows what its owner says, and asks for a change. */
export const Switch: FC<SwitchProps> = ({
  onProps,
  offProps,
  commonProps,
  label,
  containerStyle,
}) => {
  const {toggleState, onToggle, disabled = false, isShadowed = false, testID} = commonProps;
  // A property in the state's own look wins over the same one in commonProps, and that one over
  // the defaults.
  const {knobStyle, barStyle, content, knobSize} = calculateCurrentProps(
    toggleState ? onProps : offProps,
    commonProps,
  );
  // Zero until the first onLayout, which keeps the knob at the left for that moment even when the
  // switch is on.
  const [width, setWidth] = useState(0);
  const place = useGlide(toggleState ? 1 : 0, {duration: SLIDE_DURATION});

  // The knob is placed at left 0, so its travel is the width less its own size: 52 wide with a
  // knob of 28 gives 24. The maximum with 0 keeps it from moving left while the width is still 0.
  const translateX = place.interpolate({
    inputRange: [0, 1],
    outputRange: [0, Math.max(width - knobSize, 0)],
  });

  return (
    <TouchableOpacity
      {...testId(testID)}
      accessibilityLabel={label}
      accessibilityRole="switch"
      aria-checked={toggleState}
      aria-disabled={disabled}
      activeOpacity={0.8}
      disabled={disabled}
      hitSlop={10}
      onLayout={({nativeEvent}: LayoutChangeEvent) => setWidth(nativeEvent.layout.width)}
      onPress={onToggle}
      style={[styles.switch, {height: knobSize}, disabled && styles.disabled, containerStyle]}
    >
      <View style={barStyle} />
      <Animated.View
        style={[
          knobStyle,
          isShadowed && styles.shadow,
          // A faded shadow shows through the knob there.
          disabled && phone.os === 'android' && styles.greyKnob,
          {transform: [{translateX}]},
        ]}
      >
        {content}
      </Animated.View>
    </TouchableOpacity>
  );
};

const styles = StyleSheet.create({
  switch: {justifyContent: 'center'},
  disabled: {opacity: 0.4},
  greyKnob: {backgroundColor: colors.grey, elevation: 0},
  shadow: {
    elevation: 3,
    shadowColor: colors.dark_text,
    shadowOffset: {width: 0, height: 1},
    shadowOpacity: 0.25,
    shadowRadius: 2,
  },
});

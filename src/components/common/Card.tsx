/*
 * Draws a panel with a shadow, pressable only when `onPress` is given. Holding it down sets a flag
 * that takes the shadow's height to 0, and releasing it brings the height back.
 */
import {type ReactNode, useState} from 'react';
import {
  type StyleProp,
  StyleSheet,
  TouchableWithoutFeedback,
  View,
  type ViewStyle,
} from 'react-native';
import {CARD_WIDTH} from '@/constants/appConstants';
import {colors} from '@/theme/colors';
import {SHADOW_STYLE, type ShadowStyle} from './shadowStyle';

interface CardProps {
  /** Makes the card pressable. */
  onPress?: () => void;
  children?: ReactNode;
  cardStyle?: StyleProp<ViewStyle>;
  /**
   * Blocks presses and also flattens the shadow, even on a card without `onPress`.
   */
  disabled?: boolean;
  shadowStyle?: ShadowStyle;
}

/** The white panel that screens lay their content on. It sinks while it is held down. */
export function Card({
  onPress,
  children,
  cardStyle,
  disabled = false,
  shadowStyle = SHADOW_STYLE.SHADOW_SMALL,
}: CardProps) {
  const [isHeld, setIsHeld] = useState(false);
  // The shadow comes last, so shadow properties in `cardStyle` are overridden; change them through
  // `shadowStyle`.
  const style = [styles.card, cardStyle, shadow(shadowStyle, isHeld || disabled)];

  if (!onPress) {
    return (
      <View accessible={false} style={style}>
        {children}
      </View>
    );
  }
  // This touchable draws nothing itself and hands its touch handlers to its one child, so the
  // `View` inside is needed.
  return (
    <TouchableWithoutFeedback
      accessible={false}
      delayPressIn={0}
      delayPressOut={0}
      disabled={disabled}
      onPress={() => onPress()}
      onPressIn={() => setIsHeld(true)}
      onPressOut={() => setIsHeld(false)}
    >
      <View style={style}>{children}</View>
    </TouchableWithoutFeedback>
  );
}

/** Android reads the elevation, iOS the rest. */
function shadow(
  {shadowOpacity, shadowVal, shadowOffsetHeight = 0}: ShadowStyle,
  isFlat: boolean,
): ViewStyle {
  // A `shadowVal` of 4 gives elevation 4 and radius 4 at rest, and 0 for both when flat. Opacity
  // and offset stay as they are.
  const height = isFlat ? 0 : shadowVal;
  return {
    elevation: height,
    shadowColor: colors.dark_text,
    shadowOffset: {width: 0, height: shadowOffsetHeight},
    shadowOpacity,
    shadowRadius: height,
  };
}

const styles = StyleSheet.create({
  card: {
    width: CARD_WIDTH,
    marginHorizontal: 24,
    borderRadius: 16,
    backgroundColor: colors.white,
  },
});

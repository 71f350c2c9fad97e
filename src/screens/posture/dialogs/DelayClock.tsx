/*
 * Draws a clock with a number on its dial, coloured and sized by a DelayMode. The mode is looked
 * up twice through getValue, once for the clock's colour and once for the number's text style. The
 * clock fills its parent's height and is as wide as it is high, so the parent must have a height.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {phone} from '@/platform/phone';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {DelayMode, getValue} from './DelayMode';

interface DelayClockProps {
  /** Seconds or minutes. */
  content: number;
  mode: DelayMode;
  /**
   * Makes the clock transparent but leaves it in the layout, so its neighbours do not move.
   */
  isHidden?: boolean;
  shadow?: boolean;
}

/** A clock with a number in it, as high as its place. */
export function DelayClock({content, mode, isHidden = false, shadow = false}: DelayClockProps) {
  // The look holds the name of a colour. DIALOG_ICON gives 'grey', an outline around a white face;
  // DIALOG_SELECTED gives 'primary' for both outline and face.
  const color = String(colors[getValue('svgStyle', mode)]);
  const [size, style] = getValue('contentStyle', mode);
  return (
    <View style={[styles.clock, shadow && shadowStyle, isHidden && styles.hidden]}>
      <icons.IconDelayClock
        fill={mode === DelayMode.DIALOG_SELECTED ? color : colors.white}
        height="100%"
        stroke={color}
        width="100%"
      />
      <View style={styles.face}>
        <Text
          isNotTranslated
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={typography[size][style]}
        >
          {String(content)}
        </Text>
      </View>
    </View>
  );
}

/**
 * iOS draws a shadow from the shadow properties, Android from elevation.
 */
export const shadowStyle =
  phone.os === 'ios'
    ? {
        shadowColor: colors.dark_text,
        shadowOffset: {width: 0, height: 4},
        shadowOpacity: 0.2,
        shadowRadius: 6,
      }
    : {elevation: 2};

const styles = StyleSheet.create({
  // Round, for the shadow.
  clock: {height: '100%', aspectRatio: 1, borderRadius: 100},
  hidden: {opacity: 0},
  // The dial lies a little below the middle, as its buttons stand above it.
  face: {
    ...StyleSheet.absoluteFill,
    top: '8%',
    alignItems: 'center',
    justifyContent: 'center',
  },
});

/*
 * Lays a blurred and whitened cover over its parent while isVisible is true, with a solid white
 * band at the foot that carries a picture and a heading. It keeps no state and no timer, so
 * whoever renders it decides how long the praise stays.
 */
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {BlurView} from '@/platform/blur';
import {phone} from '@/platform/phone';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/**
 * Picks tint and veil as a pair: 'light' under a veil of 0.6 on iOS, 'extraLight' under one of 0.2
 * elsewhere.
 */
const IS_IOS = phone.os === 'ios';
/**
 * The bottom inset comes on top of this. With an inset of 34 the band is 214 high and the praise
 * begins 58 above the screen's edge, so both move up together.
 */
const BAND_HEIGHT = 180;

/** Covers the exercise that the user has just finished. */
export function DoneBlurView({isVisible}: {isVisible: boolean}) {
  const bottom = useBottomInset();
  // The order of the children is the order of the layers: blur, veil, band, and the praise over
  // them all.
  return (
    isVisible && (
      <View style={StyleSheet.absoluteFill}>
        <BlurView
          intensity={10}
          style={StyleSheet.absoluteFill}
          tint={IS_IOS ? 'light' : 'extraLight'}
        />
        <View style={[StyleSheet.absoluteFill, styles.veil]} />
        <View style={[styles.band, {height: BAND_HEIGHT + bottom}]} />
        <View style={[styles.praise, {bottom: bottom + 24}]}>
          <SvgView
            svg={<icons.DoneIndicatorImage />}
            testID={automationIDs.exerciseDoneIndicator}
          />
          <Text
            accessibilityRole="header"
            style={styles.text}
            testID={automationIDs.exerciseComplete}
          >
            exercise_complete
          </Text>
        </View>
      </View>
    )
  );
}

const styles = StyleSheet.create({
  veil: {backgroundColor: colors.white, opacity: IS_IOS ? 0.6 : 0.2},
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    backgroundColor: colors.white,
  },
  praise: {position: 'absolute', right: 24, left: 24, alignItems: 'center', gap: 16},
  text: {...typography.title.DarkSemiBold, textAlign: 'center'},
});

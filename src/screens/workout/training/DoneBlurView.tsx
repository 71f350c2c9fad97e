import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {BlurView} from '@/platform/blur';
import {device} from '@/platform/device';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

const IS_IOS = device.os === 'ios';

/** Covers the exercise that the user has just finished. */
export const DoneBlurView = ({isVisible}: {isVisible: boolean}) =>
  isVisible && (
    <View style={StyleSheet.absoluteFill}>
      <BlurView
        intensity={10}
        style={StyleSheet.absoluteFill}
        tint={IS_IOS ? 'light' : 'extraLight'}
      />
      <View style={[StyleSheet.absoluteFill, styles.veil]} />
      <View style={styles.band} />
      <View style={styles.praise}>
        <SvgView svg={<icons.DoneIndicatorImage />} testID={automationIDs.exerciseDoneIndicator} />
        <Text
          accessibilityRole="header"
          style={styles.text}
          testID={automationIDs.exerciseComplete}
        >
          exercise_complete
        </Text>
      </View>
    </View>
  );

const styles = StyleSheet.create({
  veil: {backgroundColor: colors.white, opacity: IS_IOS ? 0.6 : 0.2},
  band: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    height: 180,
    backgroundColor: colors.white,
  },
  praise: {position: 'absolute', right: 24, bottom: 56, left: 24, alignItems: 'center', gap: 16},
  text: {...typography.title.DarkSemiBold, textAlign: 'center'},
});

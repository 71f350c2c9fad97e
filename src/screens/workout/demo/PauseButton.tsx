import {Animated, Easing, StyleSheet, TouchableOpacity} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {
  LONG_DURATION,
  LONG_WIDTH,
  SHORT_DURATION,
  SHORT_WIDTH,
} from '@/constants/trainingConstants';
import {useGlide} from '@/hooks/useGlide';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';

interface PauseButtonProps {
  isPaused: boolean;
  onPausePress: () => void;
}

/** On a narrow screen the start bar needs its part. */
const OPEN_WIDTH = Math.min(LONG_WIDTH, calcWidth(LONG_WIDTH));

/** Grows to say "paused". It never resumes: the start bar beside it does. */
export function PauseButton({isPaused, onPausePress}: PauseButtonProps) {
  const {t} = useTranslation();
  const width = useGlide(isPaused ? OPEN_WIDTH : SHORT_WIDTH, {
    duration: isPaused ? SHORT_DURATION : LONG_DURATION,
    easing: isPaused ? Easing.exp : Easing.linear,
    useNativeDriver: false,
  });

  const opacity = width.interpolate({
    inputRange: [Math.min(3 * SHORT_WIDTH, OPEN_WIDTH - 1), OPEN_WIDTH],
    outputRange: [0, 1],
    extrapolate: 'clamp',
  });
  return (
    <TouchableOpacity
      accessibilityLabel={t(isPaused ? 'paused' : 'pause')}
      accessibilityRole="button"
      onPress={onPausePress}
    >
      <Animated.View style={[styles.button, isPaused && styles.paused, {width}]}>
        <SvgView svg={<icons.IconPauseGreen />} testID={automationIDs.pauseIcon} />
        {isPaused && (
          <Animated.Text
            maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
            numberOfLines={1}
            style={[styles.label, {opacity}]}
            testID={automationIDs.pauseText}
          >
            {t('paused')}
          </Animated.Text>
        )}
      </Animated.View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 56,
    paddingHorizontal: 4,
    overflow: 'hidden',
    borderRadius: 8,
    backgroundColor: colors.light_grey2,
  },
  paused: {backgroundColor: colors.white},
  label: typography.body_medium.DarkSemiBold,
});

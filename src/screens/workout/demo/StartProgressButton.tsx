import {Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {DEMO_ANIMATION_VALUE} from '@/constants/trainingConstants';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {PauseButton} from './PauseButton';

interface StartProgressButtonProps {
  /** 0 to `DEMO_ANIMATION_VALUE` */
  progress: Animated.Value;
  isPaused: boolean;
  onPlayPress: () => void;
  onPausePress: () => void;
}

/** The exercise starts with a tap, or by itself when the bar is full. */
export function StartProgressButton({
  progress,
  isPaused,
  onPlayPress,
  onPausePress,
}: StartProgressButtonProps) {
  const {t} = useTranslation();
  const scaleX = progress.interpolate({inputRange: [0, DEMO_ANIMATION_VALUE], outputRange: [0, 1]});
  const title = isPaused ? 'resume' : 'start';
  return (
    <View style={styles.row}>
      <PauseButton isPaused={isPaused} onPausePress={onPausePress} />
      <TouchableOpacity
        accessibilityLabel={t(title)}
        accessibilityRole="button"
        activeOpacity={0.9}
        onPress={onPlayPress}
        style={styles.bar}
        testID={automationIDs.counterProgress}
      >
        <View style={[styles.filling, styles.empty]} />
        <Animated.View style={[styles.filling, {transform: [{scaleX}]}]} />
        <SvgView
          svg={<icons.IconPlayFill height={20} width={20} />}
          testID={automationIDs.startIcon}
        />
        <Text
          maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
          numberOfLines={1}
          style={styles.title}
          testID={automationIDs.startText}
        >
          {title}
        </Text>
      </TouchableOpacity>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12},
  bar: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    height: 56,
    paddingHorizontal: 4,
    overflow: 'hidden',
    borderRadius: 8,
  },
  filling: {
    ...StyleSheet.absoluteFill,
    backgroundColor: colors.primary,
    transformOrigin: 'left',
  },
  empty: {opacity: 0.8},
  title: {...typography.body_medium.WhiteSemiBold, flexShrink: 1},
});

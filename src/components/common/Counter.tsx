import {Animated, Easing, StyleSheet, View} from 'react-native';
import {ProgressRing} from '@/components/common/ProgressRing';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {useGlide} from '@/hooks/useGlide';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {percentWidth} from '@/utils/sizeUtils';
import {testId} from '@/utils/testId';

interface CounterProps {
  current?: number | null;
  total: number;
  showCounter: boolean;
  /** Ends with a check mark, which stays after the owner has hidden the counter. */
  withCheckmark?: boolean;
  textAtZero?: string;
}

const SIZE = percentWidth(29.87);
/** How far the flourishes move out, in points. */
const FLOURISH_WAY = 10;

const getFill = (current: number | null | undefined, total: number): number =>
  current === total ? 1 : Math.round((100 / total) * (total - (current ?? 0)));

/** Seconds that run down in a ring. */
export function Counter({
  current,
  total,
  showCounter,
  withCheckmark = false,
  textAtZero,
}: CounterProps) {
  const isChecked = withCheckmark && typeof current === 'number' && current < 1;
  const fill = getFill(current, total);
  if (!showCounter && !(fill === 100 && isChecked && total > 0)) {
    return null;
  }
  return (
    <View style={styles.row}>
      {isChecked && <Flourish side="left" />}
      <View {...testId(automationIDs.counterProgressBar)} style={styles.disc}>
        <ProgressRing
          backgroundColor={colors.athens_grey}
          backgroundDash={[4, 8]}
          fill={fill}
          fillColor={colors.primary}
          lineWidth={percentWidth(2.14)}
          size={SIZE}
        >
          {isChecked ? (
            <icons.IconCounterCheckMark />
          ) : (
            <Text isNotTranslated maxFontSizeMultiplier={LABEL_SIZE_LIMIT} style={styles.number}>
              {current ? String(current) : current === 0 ? textAtZero : undefined}
            </Text>
          )}
        </ProgressRing>
      </View>
      {isChecked && <Flourish side="right" />}
    </View>
  );
}

/** Slides away from the ring as it appears. */
function Flourish({side}: {side: 'left' | 'right'}) {
  const progress = useGlide(1, {from: 0, duration: 200, easing: Easing.linear});
  const isLeft = side === 'left';
  const Drawing = isLeft ? icons.IconCounterGroupLeft : icons.IconCounterGroupRight;
  const start = isLeft ? FLOURISH_WAY : -FLOURISH_WAY;
  const translateX = progress.interpolate({inputRange: [0, 1], outputRange: [start, 0]});
  return (
    <Animated.View
      {...testId(isLeft ? automationIDs.leftCounterDone : automationIDs.rightCounterDone)}
      style={[
        styles.flourish,
        isLeft ? styles.left : styles.right,
        {opacity: progress, transform: [{translateX}]},
      ]}
    >
      <Drawing />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {alignItems: 'center', justifyContent: 'center', alignSelf: 'center'},
  disc: {borderRadius: SIZE / 2, backgroundColor: colors.white},
  number: {
    ...typography.h3.DarkSemiBold,
    fontSize: percentWidth(12.8),
    lineHeight: percentWidth(15),
  },
  flourish: {position: 'absolute'},
  left: {right: SIZE + 8},
  right: {left: SIZE + 8},
});

import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {AverageBar} from '@/stores/stats/averageCharts';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface WeekNameItemProps {
  bar: AverageBar;
  index: number;
  bars: readonly AverageBar[];
  /** The chosen day, which is the last one. */
  isToday: boolean;
}

/** A "W" that is larger leaves its disc. */
const LETTER_SIZE_LIMIT = 1.1;

/** The letter of a weekday, with a mark on the chosen day. */
export function WeekNameItem({bar, index, bars, isToday}: WeekNameItemProps) {
  const isChosen = index === bars.length - 1;
  const chosenColor = isToday ? colors.primary : colors.abbey;
  return (
    <View style={[styles.disc, isChosen && {backgroundColor: chosenColor}]}>
      <Text
        isNotTranslated
        maxFontSizeMultiplier={LETTER_SIZE_LIMIT}
        style={isChosen ? styles.chosenLetter : styles.letter}
      >
        {bar.dayOfWeekName}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    width: 16,
    height: 16,
    borderRadius: 8,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.white,
  },
  letter: typography.extra_small.GreySemiBold,
  chosenLetter: typography.extra_small.WhiteSemiBold,
});

/*
 * Draws how a day splits into a good and a bad amount of minutes: a legend on one side, and on the
 * other a ring with the good percentage in its middle. Ring and percentage come from the same two
 * amounts, and the caller's hasData decides between figures and a dash.
 */
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {getUptimePercentage} from '@/stores/stats/baselines';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {RingChart} from './RingChart';
import {StatsCard} from './StatsCard';
import {StatsCardHeader} from './StatsCardHeader';

/**
 * Carries no colour, because the colour follows from the role: primary for good, wrong for bad.
 */
interface Slice {
  label: TextKey;
  minutes: number;
}

interface RatioCardProps {
  title: TextKey;
  subtitle: TextKey;
  /** What the user wants more of. */
  good: Slice;
  bad: Slice;
  /**
   * Given by the caller and not derived from the minutes. For movement it speaks of posture data,
   * so it can be true while both amounts are zero.
   */
  hasData: boolean;
  toggleInfoPopup: () => void;
}

/** How a day was divided. */
export function RatioCard({title, subtitle, good, bad, hasData, toggleInfoPopup}: RatioCardProps) {
  const {t} = useTranslation();
  // Can be zero even with hasData; the ring then gets no share, as 0 / 0 would be NaN.
  const total = good.minutes + bad.minutes;
  // 30 good and 10 bad minutes give 75.
  const percent = getUptimePercentage(good.minutes, bad.minutes);
  const {PrimarySemiBold, RedSemiBold, GreySemiBold} = typography.title;
  // A tie still counts as good: 60 against 60 keeps the primary colour.
  const percentStyle = bad.minutes > good.minutes ? RedSemiBold : PrimarySemiBold;
  // The wrapper around the ring is one accessible image, so a screen reader says "Upright: 75%"
  // instead of reading the bare number. The percentage ignores the system's font scaling, which
  // keeps it within the ring.
  return (
    <StatsCard cardStyle={styles.card}>
      <StatsCardHeader onPress={toggleInfoPopup} title={title} />
      <Text style={typography.body_small.DarkGreyMedium}>{subtitle}</Text>
      <View style={styles.row}>
        <View style={styles.legend}>
          <LegendRow color={colors.primary} label={good.label} />
          <LegendRow color={colors.wrong} label={bad.label} />
        </View>
        <View
          accessibilityLabel={hasData ? `${t(good.label)}: ${percent}%` : '-'}
          accessibilityRole="image"
          accessible
        >
          <RingChart
            share={hasData && total > 0 ? good.minutes / total : undefined}
            sliceColors={[colors.primary, colors.wrong]}
          >
            <Text
              isNotTranslated
              maxFontSizeMultiplier={1}
              style={hasData ? percentStyle : GreySemiBold}
            >
              {hasData ? `${percent}%` : '-'}
            </Text>
          </RingChart>
        </View>
      </View>
    </StatsCard>
  );
}

const LegendRow = ({color, label}: {color: string; label: TextKey}) => (
  <View style={styles.legendRow}>
    <View style={[styles.dot, {backgroundColor: color}]} />
    <Text maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT} style={styles.legendText}>
      {label}
    </Text>
  </View>
);

/**
 * The row grows into what the minimum height leaves free, which centres legend and ring there.
 * Long legend texts shrink and wrap beside their dot.
 */
const styles = StyleSheet.create({
  card: {minHeight: 216},
  row: {flexGrow: 1, flexDirection: 'row', alignItems: 'center', gap: 16, marginTop: 12},
  legend: {flex: 1, gap: 12},
  legendRow: {flexDirection: 'row', alignItems: 'center', gap: 8},
  dot: {width: 12, height: 12, borderRadius: 6},
  legendText: {...typography.body_medium.DarkMedium, flexShrink: 1},
});

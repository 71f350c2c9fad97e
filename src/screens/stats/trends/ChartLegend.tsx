import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Dashes} from './Dashes';

interface ChartLegendProps {
  dayOfFirstTraining: string;
  dayOfLastTraining: string;
  /** The chart doesn't reach back to the first training. */
  firstTrainingBeforeSixMonths: boolean;
  legendTitleKey?: TextKey;
}

export function ChartLegend({
  dayOfFirstTraining,
  dayOfLastTraining,
  firstTrainingBeforeSixMonths,
  legendTitleKey = 'upright_legend_title',
}: ChartLegendProps) {
  const {t} = useTranslation();
  return (
    <View style={styles.legend}>
      <View style={styles.days}>
        <Text isNotTranslated style={styles.day}>
          {firstTrainingBeforeSixMonths
            ? dayOfFirstTraining
            : `${t('first_training')} - ${dayOfFirstTraining}`}
        </Text>
        <Text isNotTranslated style={styles.day}>
          {dayOfLastTraining}
        </Text>
      </View>
      <View style={styles.keys}>
        <View style={styles.key}>
          <View style={styles.dot} />
          <Text style={styles.keyText}>{legendTitleKey}</Text>
        </View>
        <View style={styles.key}>
          <Dashes width={34} />
          <Text style={styles.keyText}>legend_baseline</Text>
        </View>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  legend: {gap: 12, marginTop: 10},
  days: {flexDirection: 'row', justifyContent: 'space-between', gap: 8},
  day: {...typography.caption.DarkGreyMedium, flexShrink: 1},
  keys: {flexDirection: 'row', flexWrap: 'wrap', columnGap: 16, rowGap: 4},
  key: {flexDirection: 'row', alignItems: 'center', gap: 6},
  dot: {width: 8, height: 8, borderRadius: 4, backgroundColor: colors.stats.chart_positive},
  keyText: {...typography.caption.DarkGreyMedium, flexShrink: 1},
});

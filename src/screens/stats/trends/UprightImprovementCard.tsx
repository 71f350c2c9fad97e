import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import type {PostureGoalTraining} from '@/database/UserConfigs';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {formatStatsData} from '@/stores/stats/chartPoints';
import type {ChartBaseline, ChartStats} from '@/stores/stats/StatsStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import type {AppLanguage} from '@/utils/languages';
import {ImprovementCard, ImprovementSubtitle} from './ImprovementCard';

interface UprightImprovementCardProps {
  chartStats: ChartStats;
  /** Today's times, ahead of the totals. */
  postureGoalData: PostureGoalTraining;
  improvementCardInfo: ChartBaseline;
  lang: AppLanguage;
  toggleInfoPopup: () => void;
}

export const UprightImprovementCard = memo(function UprightImprovementCard({
  chartStats,
  postureGoalData,
  improvementCardInfo,
  lang,
  toggleInfoPopup,
}: UprightImprovementCardProps) {
  const points = formatStatsData(chartStats.stats, postureGoalData);
  const last = points.at(-1)?.y ?? 0;
  const {chartBaselinePercent, avgVibrationCounter = 0} = improvementCardInfo;
  // A day without upright time is one without training.
  const improvement = last === 0 ? 0 : Math.round(last - chartBaselinePercent);
  const fewerVibrations = avgVibrationCounter - (chartStats.lastTrainingDay?.vibrationCounter ?? 0);
  const hasVibrations =
    FirebaseRCService.getFeatureFlags().showVibrationsCount === true && avgVibrationCounter !== 0;
  return (
    <ImprovementCard
      chartStats={chartStats}
      improvementCardInfo={improvementCardInfo}
      lang={lang}
      points={points}
      title="improvement_title"
      toggleInfoPopup={toggleInfoPopup}
    >
      {chartBaselinePercent !== 0 && (
        <ImprovementSubtitle
          improvement={improvement}
          options={{percent: improvement}}
          text="improvement_subtitle1"
        />
      )}
      {hasVibrations && (
        <View style={styles.vibrations}>
          <icons.VibrationIcon
            color={fewerVibrations < 0 ? colors.stats.chart_negative : colors.stats.chart_positive}
          />
          <Text
            options={{
              vibration: Math.abs(fewerVibrations),
              'less-more': fewerVibrations < 0 ? 'more' : 'less',
            }}
            style={styles.vibrationsText}
          >
            improvement_subtitle2
          </Text>
        </View>
      )}
    </ImprovementCard>
  );
});

const styles = StyleSheet.create({
  vibrations: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 4,
    paddingTop: 4,
    borderTopWidth: 1,
    borderTopColor: colors.grey_shade3,
  },
  vibrationsText: {...typography.body_small.DarkGreyMedium, flexShrink: 1},
});

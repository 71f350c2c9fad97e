import {memo} from 'react';
import {getUptimePercentage} from '@/stores/stats/baselines';
import type {ChartBaseline, ChartStats} from '@/stores/stats/StatsStore';
import type {AppLanguage} from '@/utils/languages';
import {ImprovementCard, ImprovementSubtitle} from './ImprovementCard';

interface MovementImprovementCardProps {
  chartStats: ChartStats;
  improvementCardInfo: ChartBaseline;
  lang: AppLanguage;
  toggleInfoPopup: () => void;
}

export const MovementImprovementCard = memo(function MovementImprovementCard({
  chartStats,
  improvementCardInfo,
  ...card
}: MovementImprovementCardProps) {
  const points = chartStats.stats.map(({movingTimeInSec, idleTimeInSec}, x) => ({
    x,
    y: getUptimePercentage(movingTimeInSec, idleTimeInSec),
  }));
  const baseline = improvementCardInfo.chartBaselinePercent;
  const improvement = Math.round((points.at(-1)?.y ?? baseline) - baseline);
  return (
    <ImprovementCard
      {...card}
      chartStats={chartStats}
      improvementCardInfo={improvementCardInfo}
      legendTitleKey="movement_legend_title"
      points={points}
      title="movement_improvement_title"
    >
      <ImprovementSubtitle
        improvement={improvement}
        options={{percent: Math.abs(improvement)}}
        text={
          improvement >= 0
            ? 'movement_improvement_subtitle_more'
            : 'movement_improvement_subtitle_less'
        }
      />
    </ImprovementCard>
  );
});

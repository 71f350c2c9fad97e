import {area, line} from 'd3-shape';
import {memo, useId} from 'react';
import {Circle, Defs, G, LinearGradient, Path, Stop, Svg} from 'react-native-svg';
import type {ChartPoint} from '@/stores/stats/chartPoints';
import type {ChartBaseline} from '@/stores/stats/StatsStore';
import {colors} from '@/theme/colors';
import {BOX_WIDTH, DRAWING_HEIGHT, PLOT_HEIGHT, PLOT_MARGIN} from './chartArea';

export interface ChartProps {
  formattedStatsData: readonly ChartPoint[];
  /** Fills what lies below the line. Without it each value has a dot. */
  isAreaShown: boolean;
  improvementCardInfo: ChartBaseline;
}

const PLOT_WIDTH = BOX_WIDTH - 2 * PLOT_MARGIN;

/** The way from the first to the last share. */
export const StableChart = memo(function StableChart({
  formattedStatsData,
  isAreaShown,
  improvementCardInfo: {chartBaselinePercent},
}: ChartProps) {
  const gradient = useId();
  const lastX = formattedStatsData.length - 1;
  const getLeft = ({x}: ChartPoint) => (x / (lastX || 1)) * PLOT_WIDTH;
  const getTop = ({y}: ChartPoint) => PLOT_HEIGHT - y;
  const drawLine = line<ChartPoint>().x(getLeft).y(getTop);
  const drawArea = area<ChartPoint>().x(getLeft).y1(getTop).y0(PLOT_HEIGHT);
  return (
    <Svg height={DRAWING_HEIGHT} width={BOX_WIDTH}>
      <G x={PLOT_MARGIN} y={PLOT_MARGIN}>
        {isAreaShown && (
          <>
            <Defs>
              <LinearGradient id={gradient} x1="0" x2="0" y1="0" y2="1">
                <Stop offset="0" stopColor={colors.primary} stopOpacity={0.2} />
                <Stop offset="1" stopColor={colors.primary} stopOpacity={0} />
              </LinearGradient>
            </Defs>
            <Path d={drawArea(formattedStatsData) ?? ''} fill={`url(#${gradient})`} />
          </>
        )}
        <Path
          d={drawLine(formattedStatsData) ?? ''}
          fill="none"
          stroke={colors.stats.chart_path}
          strokeLinecap="round"
          strokeLinejoin="round"
          strokeWidth={2}
        />
        {!isAreaShown &&
          formattedStatsData.map(point => (
            <Circle
              cx={getLeft(point)}
              cy={getTop(point)}
              fill={
                chartBaselinePercent !== 0 && point.y >= chartBaselinePercent
                  ? colors.stats.chart_positive
                  : colors.stats.chart_negative
              }
              key={point.x}
              r={4}
              stroke={colors.white}
              strokeWidth={2}
            />
          ))}
      </G>
    </Svg>
  );
});

import type {FeatureFlags} from '@/services/remoteConfig/remoteConfigDefaults';

/** The cards of the statistics page, as analytics name them, too. */
export const StatsCards = {
  upright_vs_slouch: 'upright_vs_slouch',
  uptime_daily: 'uptime_daily',
  daily_avg_last_7d: 'daily_avg_last_7d',
  upright_improvement: 'upright_improvement',
  vibrations_daily: 'vibrations_daily',
  idle_vs_moving: 'idle_vs_moving',
  movement_average: 'movement_average',
  /** The goals of posture and of movement, side by side. */
  goal_pair: 'goal_pair',
  movement_improvement: 'movement_improvement',
  trends_section: 'trends_section',
} as const;
export type StatsCards = (typeof StatsCards)[keyof typeof StatsCards];

/** The numbers under which analytics know the cards, wherever they stand on the page. */
export enum StatsCardsOrder {
  vibrations_daily = 1,
  uptime_daily,
  upright_vs_slouch,
  upright_improvement,
  daily_avg_last_7d,
  idle_vs_moving,
  movement_average,
  movement_improvement,
}

export interface StatsCardItem {
  key: StatsCards;
}

const EVERYBODY: readonly StatsCardItem[] = [
  {key: StatsCards.goal_pair},
  {key: StatsCards.upright_vs_slouch},
  {key: StatsCards.idle_vs_moving},
  {key: StatsCards.trends_section},
];
const WITH_VIBRATIONS: readonly StatsCardItem[] = [
  {key: StatsCards.vibrations_daily},
  ...EVERYBODY,
];

/** What the page shows, from top to bottom. */
export const useStatsCards = (
  flags: Partial<FeatureFlags> | undefined,
): readonly StatsCardItem[] => (flags?.showVibrationsCount ? WITH_VIBRATIONS : EVERYBODY);

/*
 * Shows how a day divides into idle and moving minutes, using the shared ratio card with moving as
 * the good side.
 */
import {memo} from 'react';
import {RatioCard} from './RatioCard';

interface IdleVsMovingCardProps {
  idleTimeInMin?: number;
  movingTimeInMin?: number;
  /** The day has posture data. */
  hasData: boolean;
  toggleInfoPopup: () => void;
}

/**
 * Missing minutes become zero, so the ratio card can add them.
 */
export const IdleVsMovingCard = memo(function IdleVsMovingCard({
  idleTimeInMin = 0,
  movingTimeInMin = 0,
  ...card
}: IdleVsMovingCardProps) {
  return (
    <RatioCard
      {...card}
      bad={{label: 'idle_vs_moving_legend_idle', minutes: idleTimeInMin}}
      good={{label: 'idle_vs_moving_legend_moving', minutes: movingTimeInMin}}
      subtitle="idle_vs_moving_subtitle"
      title="idle_vs_moving_title"
    />
  );
});

import type {ReactNode} from 'react';
import {colors} from '@/theme/colors';
import {ProgressTrack} from './ProgressTrack';

interface ProgressProps {
  /** The ordinal of the current playlist. */
  value: number;
  quantityOfWorkouts: number;
  carePlanComplete: boolean;
  height: number;
  testId: string;
  /** Stands at the end of the filled part. */
  marker?: ReactNode;
}

/** Percent. Shows that there is something to fill, before the first playlist is done. */
const SHORTEST_FILL = 5;

/** How many of a block's playlists are done. */
export function Progress({
  value,
  quantityOfWorkouts,
  carePlanComplete,
  height,
  testId,
  marker,
}: ProgressProps) {
  const finished = value - 1;
  return (
    <ProgressTrack
      color={colors.grey_shade3}
      height={height}
      marker={marker}
      percent={carePlanComplete ? 100 : (finished / Math.max(quantityOfWorkouts, 1)) * 100}
      shortestFill={marker ? 0 : SHORTEST_FILL}
      testID={`${testId}-${finished}`}
    />
  );
}

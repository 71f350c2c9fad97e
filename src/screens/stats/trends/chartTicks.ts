// From the top left corner of the chart, percentages and box together.

/** The percentages beside the chart. */
export const CHART_TICK_VALUES_POSITIONS = [
  {title: '100%', left: 2, top: 2},
  {title: '75%', left: 8, top: 27},
  {title: '50%', left: 6, top: 52},
  {title: '0', left: 18, top: 101},
] as const;

interface TickPosition {
  left?: number;
  /** From the right edge, in place of `left`. */
  right?: number;
  top: number;
  /** Marks an end of the time axis. */
  horizontal?: boolean;
}

export const CHART_TICK_POSITIONS: readonly TickPosition[] = [
  {left: 28, top: 8},
  {left: 28, top: 32.5},
  {left: 28, top: 58},
  {left: 28, top: 107},
  {left: 38, top: 115, horizontal: true},
  {right: 8, top: 115, horizontal: true},
];

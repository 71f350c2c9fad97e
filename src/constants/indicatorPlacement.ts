/** Where a picture's badge sits. */
export const IndicatorPlacementType = {
  TOP_RIGHT: 'top_right',
  CENTER_LEFT: 'center_left',
} as const;
export type IndicatorPlacementType =
  (typeof IndicatorPlacementType)[keyof typeof IndicatorPlacementType];

const PLAN_NAMES = {
  upper_back: 'care_plan_name_upper_back',
  low_back: 'care_plan_name_low_back',
  hips: 'care_plan_name_hips',
  knees: 'care_plan_name_knees',
  neck: 'care_plan_name_neck',
} as const;

const isPlanArea = (area: string): area is keyof typeof PLAN_NAMES =>
  Object.hasOwn(PLAN_NAMES, area);

/** The catalogue key of a plan's name. Areas without a plan of their own share the general one. */
export const getPlanName = (area: string | null | undefined) =>
  area && isPlanArea(area) ? PLAN_NAMES[area] : 'care_plan_name_general';

/** The same, with the word "plan". */
export const getLocalePlanName = (area: string | null | undefined) =>
  `${getPlanName(area)}_plan` as const;

const LOCALE_CARE_PLAN_NAME_BY_JOINT_AREA = {
  upper_back: 'care_plan_name_upper_back_plan',
  low_back: 'care_plan_name_low_back_plan',
  hips: 'care_plan_name_hips_plan',
  knees: 'care_plan_name_knees_plan',
  neck: 'care_plan_name_neck_plan',
} as const;

const isPlanArea = (area: string): area is keyof typeof LOCALE_CARE_PLAN_NAME_BY_JOINT_AREA =>
  Object.hasOwn(LOCALE_CARE_PLAN_NAME_BY_JOINT_AREA, area);

/** The catalogue key of a plan's name. Areas without a plan of their own share the general one. */
export const getLocalePlanName = (area: string | null | undefined) =>
  area && isPlanArea(area)
    ? LOCALE_CARE_PLAN_NAME_BY_JOINT_AREA[area]
    : 'care_plan_name_general_plan';

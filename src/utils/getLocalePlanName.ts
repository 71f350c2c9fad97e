// Plans are named after the joint area that they are for. Other areas share a general name.

export const CARE_PLAN_NAME_BY_JOINT_AREA = {
  upper_back: 'care_plan_name_upper_back',
  low_back: 'care_plan_name_low_back',
  hips: 'care_plan_name_hips',
  knees: 'care_plan_name_knees',
  neck: 'care_plan_name_neck',
} as const;
export const CARE_PLAN_NAME_GENERAL = 'care_plan_name_general';

/** With the word "plan". */
export const LOCALE_CARE_PLAN_NAME_BY_JOINT_AREA = {
  upper_back: 'care_plan_name_upper_back_plan',
  low_back: 'care_plan_name_low_back_plan',
  hips: 'care_plan_name_hips_plan',
  knees: 'care_plan_name_knees_plan',
  neck: 'care_plan_name_neck_plan',
} as const;
export const LOCALE_CARE_PLAN_NAME_GENERAL = 'care_plan_name_general_plan';

type JointArea = keyof typeof CARE_PLAN_NAME_BY_JOINT_AREA;

const isPlanArea = (area: string | null | undefined): area is JointArea =>
  Object.hasOwn(CARE_PLAN_NAME_BY_JOINT_AREA, area ?? '');

/** The text's key in the catalogue. */
export const getPlanName = (area: string | null | undefined) =>
  isPlanArea(area) ? CARE_PLAN_NAME_BY_JOINT_AREA[area] : CARE_PLAN_NAME_GENERAL;

export const getLocalePlanName = (area: string | null | undefined) =>
  isPlanArea(area) ? LOCALE_CARE_PLAN_NAME_BY_JOINT_AREA[area] : LOCALE_CARE_PLAN_NAME_GENERAL;

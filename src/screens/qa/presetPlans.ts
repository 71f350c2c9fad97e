export interface PresetPlan {
  name: string;
  presentationId: number;
  areaId: number;
}

const plan = (name: string, presentationId: number, areaId: number): PresetPlan => ({
  name,
  presentationId,
  areaId,
});

export const FIRST_PRESET = plan('Back Care Plan A', 3, 1);

/** The plans to which testers can switch an account. */
export const PRESET_PLANS: readonly PresetPlan[] = [
  FIRST_PRESET,
  plan('Back Care Plan B', 6, 1),
  plan('Neck Care Plan A', 4, 2),
  plan('Basic Care Plan for All', 7, 4),
  plan('Alpha Test', 10, 5),
  plan('Alpha Test 2', 11, 5),
  plan('Alpha Test 3', 12, 5),
  plan('Test Back Care Plan A', 8, 5),
  plan('Test Hip Care Plan A', 15, 5),
  plan('Test Knee 1', 13, 5),
  plan('Test Neck Care Plan A', 9, 5),
  plan('Knee Care Plan B', 16, 6),
  plan('Knees Care Plan A', 17, 6),
  plan('Hip Care Plan A', 21, 7),
  plan('Test Knee 2', 13, 8),
  plan('Test Knee1', 14, 9),
  plan('Testing Plan', 23, 12),
  plan('Shoulder Care Plan A', 24, 13),
];

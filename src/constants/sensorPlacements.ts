import type {TextKey} from '@/i18n/i18n';

/** Where on the body the sensor is worn, as exercises name it. */
export const SensorPlacements = {
  chest: 'chest',
  forehead: 'forehead',
  leftCalf: 'leftCalf',
  rightCalf: 'rightCalf',
  leftThigh: 'leftThigh',
  rightThigh: 'rightThigh',
  rightArm: 'rightArm',
  leftArm: 'leftArm',
  leftWrist: 'leftWrist/Palm',
  rightWrist: 'rightWrist/Palm',
} as const;
export type SensorPlacement = (typeof SensorPlacements)[keyof typeof SensorPlacements];

export const StrapColors = {black: 'black', gray: 'gray', blue: 'blue'} as const;
export type StrapColor = (typeof StrapColors)[keyof typeof StrapColors];

export interface SensorPlacementInfo {
  title: TextKey;
  subtitle: TextKey;
  strapColor: StrapColor;
}

const withStrap = (strapColor: StrapColor, title: TextKey): SensorPlacementInfo => ({
  title,
  subtitle: `sensor_placement_strap_${strapColor}`,
  strapColor,
});

export const SENSOR_PLACEMENTS: Readonly<Record<SensorPlacement, SensorPlacementInfo>> = {
  chest: withStrap('black', 'sensor_placement_chest'),
  forehead: withStrap('gray', 'sensor_placement_head'),
  rightCalf: withStrap('blue', 'sensor_placement_calf_right'),
  leftCalf: withStrap('blue', 'sensor_placement_calf_left'),
  rightThigh: withStrap('gray', 'sensor_placement_thigh_right'),
  leftThigh: withStrap('gray', 'sensor_placement_thigh_left'),
  rightArm: withStrap('blue', 'sensor_placement_arm_right'),
  leftArm: withStrap('blue', 'sensor_placement_arm_left'),
  'rightWrist/Palm': withStrap('blue', 'sensor_placement_wrist_right'),
  'leftWrist/Palm': withStrap('blue', 'sensor_placement_wrist_left'),
};

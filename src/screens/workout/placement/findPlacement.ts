import {placementAnimations} from '@/assets/animations/placement';
import {
  SENSOR_PLACEMENTS,
  type SensorPlacement,
  type SensorPlacementInfo,
} from '@/constants/sensorPlacements';
import type {AnimationFile} from '@/platform/animation';

interface PlacementPicture {
  info: SensorPlacementInfo;
  /** Shows the right one of two limbs. */
  animation: AnimationFile;
  isLeft: boolean;
}

const {arm, calf, chest, forehead, thigh, wrist} = placementAnimations;

const ANIMATIONS: Record<SensorPlacement, AnimationFile> = {
  chest,
  forehead,
  leftCalf: calf,
  rightCalf: calf,
  leftThigh: thigh,
  rightThigh: thigh,
  leftArm: arm,
  rightArm: arm,
  'leftWrist/Palm': wrist,
  'rightWrist/Palm': wrist,
};

const isKnown = (placement: string): placement is SensorPlacement =>
  Object.hasOwn(ANIMATIONS, placement);

/** How a place is shown to the user; nothing for one that the app doesn't know. */
export const findPlacement = (placement: string): PlacementPicture | undefined =>
  isKnown(placement)
    ? {
        info: SENSOR_PLACEMENTS[placement],
        animation: ANIMATIONS[placement],
        isLeft: placement.startsWith('left'),
      }
    : undefined;

import type {AnimationFile} from '@/platform/animation';
import {colors} from '@/theme/colors';
import {lazyValues} from '@/utils/lazyValues';
import {paintAnimation} from '@/utils/paintAnimation';
import slouch from './slouch.lottie.json';
import vibrationTimer from './vibrationTimer.lottie.json';
import zuzStates from './zuzStates.lottie.json';

/** The body has accents too, and they take the colour of the shirt. */
const PAINT = {
  accent: colors.primary,
  head: colors.skin,
  hand_L: colors.skin,
  hand_R: colors.skin,
  body: colors.t_shirt,
};

const inBrandColors = (file: AnimationFile): AnimationFile => paintAnimation(file, PAINT);

/** One state alone, without the ways in and out, so that it can be repeated as it is. */
function cutState(file: AnimationFile, state: string): AnimationFile {
  const {markers = []} = file;
  const end = markers.findIndex(({cm}) => cm === state);
  const [loop, name] = markers.slice(end - 1);
  if (!loop || !name) {
    throw new Error(`The figure has no state "${state}"`);
  }
  return {
    // The times of all keyframes, and nothing else, are called "t".
    ...JSON.parse(JSON.stringify(file), (key, value) => (key === 't' ? value - loop.tm : value)),
    op: name.tm - loop.tm,
    markers: [],
  };
}

const files = lazyValues({states: zuzStates, slouch}, inBrandColors);

/**
 * The figure of the posture screens. Each animation is made when it is first shown, from the drawing
 * that all share.
 */
export const zuzAnimations = lazyValues(
  {
    /** All states, with the markers of `ZuzAnimationMarker`. */
    ZuzStatesAnimation: () => files.states,
    /** From upright to fully bent. Screens paint "head", "hand_L", "hand_R" and "body". */
    SlouchAnimation: () => files.slouch,
    ZuzCalibratingAnimation: () => cutState(files.states, 'calibrating process'),
    ZuzCalibrationSuccessAnimation: () => cutState(files.states, 'small success'),
    ZuzCalibrateSensorAnimation: () => cutState(files.states, 'calibrate btn'),
    ZuzDisconnectedAnimation: () => cutState(files.states, 'disconnected'),
    ZuzChargingAnimation: () => cutState(files.states, 'charging'),
    ZuzGoalAchievedAnimation: () => cutState(files.states, 'big party success'),
    ZuzSearchingAnimation: () => cutState(files.states, 'searching'),
  },
  make => make(),
);

/** The clock of the vibration delay when its time is up. */
export const VibrationTimer: AnimationFile = vibrationTimer;

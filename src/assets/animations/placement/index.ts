// Apart from the others: only one page shows these.
import {mapValues} from '@/utils/mapValues';
import {inBrandColor} from '../inBrandColor';
import arm from './arm.lottie.json';
import calf from './calf.lottie.json';
import chest from './chest.lottie.json';
import forehead from './forehead.lottie.json';
import thigh from './thigh.lottie.json';
import wrist from './wrist.lottie.json';

/** How the sensor is put on. Of two limbs it is the right one, on the right of the picture. */
export const placementAnimations = mapValues(
  {arm, calf, chest, forehead, thigh, wrist},
  inBrandColor,
);

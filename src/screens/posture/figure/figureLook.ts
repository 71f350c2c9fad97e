import {IS_ORVELLO} from '@/constants/appConstants';
import {PostureStatus} from '@/device/sensorCodes';
import {colors} from '@/theme/colors';
import {colorToNum, interpolateColor} from '@/utils/colorUtils';

export interface FigureLook {
  /** From 0, upright, to 1, fully bent. */
  pose: number;
  skin: string;
  shirt: string;
}

export const UPRIGHT_LOOK: FigureLook = {pose: 0, skin: colors.skin, shirt: colors.t_shirt};

const SKIN = colorToNum(colors.skin);
const BENT_SKIN = colorToNum(IS_ORVELLO ? colors.skin : colors.slouch_skin);

/** How somebody looks who is bent by this part of the full range; leaning back counts as upright. */
export function getFigureLook(postureStatus: PostureStatus, normalizedAngle: number): FigureLook {
  const pose = Math.min(Math.max(normalizedAngle, 0), 1);
  if (postureStatus === PostureStatus.BEND) {
    return {pose, skin: colors.grey, shirt: colors.slate_grey};
  }
  const isSlouching = postureStatus === PostureStatus.SLOUCH;
  return {
    pose,
    skin:
      isSlouching && IS_ORVELLO
        ? colors.slouch_skin
        : `#${interpolateColor(SKIN, BENT_SKIN, pose)}`,
    shirt: isSlouching ? colors.slouch_t_shirt : colors.t_shirt,
  };
}

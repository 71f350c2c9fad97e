import type {AnimationFile} from '@/platform/animation';
import {colors} from '@/theme/colors';
import {paintAnimation} from '@/utils/paintAnimation';

/** The accent of an animation takes the brand's colour, like that of a drawing. */
export const inBrandColor = <File extends AnimationFile>(file: File): File =>
  paintAnimation(file, {accent: colors.primary});

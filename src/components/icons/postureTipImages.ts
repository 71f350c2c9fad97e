import * as files from '@/assets/images/postureTips';
import {colors} from '@/theme/colors';
import {mapValues} from '@/utils/mapValues';
import {picture} from './picture';

/** What good posture does: the pictures of the posture card's tips. */
export const postureTipImages = mapValues(files, source => picture(source, colors.primary));

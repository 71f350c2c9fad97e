import * as files from '@/assets/images/discover';
import {colors} from '@/theme/colors';
import {mapValues} from '@/utils/mapValues';
import {picture} from './picture';

/** The pictures of the weekly Discover cards. */
export const discoverImages = mapValues(files, source => picture(source, colors.primary));

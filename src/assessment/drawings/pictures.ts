import {picture} from '@/components/icons/picture';
import {colors} from '@/theme/colors';
import clothing from './clothing.svg';
import dialogBackgroundLarge from './dialogBackgroundLarge.svg';
import dialogBackgroundSmall from './dialogBackgroundSmall.svg';
import lighting from './lighting.svg';
import positioning from './positioning.svg';

/** Behind the dialogs over the camera; as wide as the screen, anchored at the bottom. */
export const AssessmentDialogBackgroundLarge = picture(dialogBackgroundLarge);
export const AssessmentDialogBackgroundSmall = picture(dialogBackgroundSmall);

/** How to get ready for the camera. */
export const PlaceholderClothing = picture(clothing, colors.primary);
export const PlaceholderLighting = picture(lighting, colors.primary);
export const PlaceholderPositioning = picture(positioning, colors.primary);

import {picture} from '@/components/icons/picture';
import dialogBackgroundLarge from './dialogBackgroundLarge.svg';
import dialogBackgroundSmall from './dialogBackgroundSmall.svg';

/** Behind the dialogs over the camera; as wide as the screen, anchored at the bottom. */
export const AssessmentDialogBackgroundLarge = picture(dialogBackgroundLarge);
export const AssessmentDialogBackgroundSmall = picture(dialogBackgroundSmall);

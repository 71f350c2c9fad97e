import {picture} from '@/components/icons/picture';
import {colors} from '@/theme/colors';
import clothing from './clothing.svg';
import dialogBackgroundLarge from './dialogBackgroundLarge.svg';
import dialogBackgroundSmall from './dialogBackgroundSmall.svg';
import instructionBackground from './instructionBackground.svg';
import lighting from './lighting.svg';
import positioning from './positioning.svg';
import questionsBackground from './questionsBackground.svg';

/** Behind the dialogs over the camera; as wide as the screen, anchored at the bottom. */
export const AssessmentDialogBackgroundLarge = picture(dialogBackgroundLarge);
export const AssessmentDialogBackgroundSmall = picture(dialogBackgroundSmall);

/** How to get ready for the camera. */
export const PlaceholderClothing = picture(clothing, colors.primary);
export const PlaceholderLighting = picture(lighting, colors.primary);
export const PlaceholderPositioning = picture(positioning, colors.primary);

/** Behind the movements of the two questions; spans the bottom of the page. */
export const BGPreAssessmentQuestions = picture(questionsBackground);
/** Behind the demonstration of a test. */
export const TestInstructionBackground = picture(instructionBackground);

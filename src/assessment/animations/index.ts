import {inBrandColor} from '@/assets/animations/inBrandColor';
import cmjDemo from './cmjDemo.lottie.json';
import postAssessmentScanning from './postAssessmentScanning.lottie.json';
import preAssessmentIntro from './preAssessmentIntro.lottie.json';
import slsDemo from './slsDemo.lottie.json';

/** Somebody moves in front of the camera and sees how their body does. */
export const PreAssessmentIntroAnim = inBrandColor(preAssessmentIntro);
/** A squat on one leg. Plays at half speed. */
export const SlsDemo = inBrandColor(slsDemo);
/** A jump with swinging arms. Plays at half speed. */
export const CmjDemo = inBrandColor(cmjDemo);
/** The films are looked at: a state "scanning" that repeats. */
export const PostAssessmentScanning = inBrandColor(postAssessmentScanning);

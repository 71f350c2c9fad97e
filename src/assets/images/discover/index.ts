export {default as Core} from './Core.svg';
export {default as LowerBody} from './LowerBody.svg';
export {default as PainPoints} from './PainPoints.svg';
export {default as UpperBack} from './UpperBack.svg';

export {EducationHeader} from './EducationHeader';
export {ExerciseHeader} from './ExerciseHeader';
export {HeaderGeneric} from './HeaderGeneric';
export {PostureSAPairAndConnectHeader} from './PostureSAPairAndConnectHeader';

export {EducationHeader} from '@/components/headers/EducationHeader';
export {ExerciseHeader} from '@/components/headers/ExerciseHeader';
export {HeaderGeneric} from '@/components/headers/HeaderGeneric';
export {PostureSAPairAndConnectHeader} from '@/components/headers/PostureSAPairAndConnectHeader';

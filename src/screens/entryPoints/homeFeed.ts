export {postureCardWeeklyContent} from '@/screens/home/postureCard/postureCardContent';
export {usePostureCardContent} from '@/screens/home/postureCard/usePostureCardContent';
export {useTimedContent} from '@/screens/home/useTimedContent';

export {EmptyPlaylistCard} from '@/screens/home/EmptyPlaylistCard';
export {PostureCard} from '@/screens/home/postureCard/PostureCard';
export * from '@/screens/home/postureCard/postureCardStates';

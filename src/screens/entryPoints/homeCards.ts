export {EmptyPlaylistCard} from '@/screens/home/EmptyPlaylistCard';
export {PlaylistCard} from '@/screens/home/playlistCards/PlaylistCard';
export {PostureCard} from '@/screens/home/postureCard/PostureCard';
export * from '@/screens/home/postureCard/postureCardStates';

export {useAssetsDialog} from '@/screens/playlist/useAssetsDialog';
export {useAssetsLoadingAnalytics} from '@/screens/playlist/useAssetsLoadingAnalytics';
export {usePlaylistLoader} from '@/screens/playlist/usePlaylistLoader';
export {usePlaylistStatus} from '@/screens/playlist/usePlaylistStatus';

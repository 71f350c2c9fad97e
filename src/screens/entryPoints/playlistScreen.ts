export {AccessoryView} from '@/screens/playlist/AccessoryView';
export {FocusItem} from '@/screens/playlist/FocusItem';
export {PlaylistCardInfo} from '@/screens/playlist/PlaylistCardInfo';
export {PlaylistDialog} from '@/screens/playlist/PlaylistDialog';
export {PlaylistEngageView} from '@/screens/playlist/PlaylistEngageView';
export {PlaylistItem} from '@/screens/playlist/PlaylistItem';

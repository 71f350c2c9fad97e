export {MarkerTimer, ProgressMarker} from '@/screens/connection/pairing/progressMarker';
export {useConnectionMode} from '@/screens/connection/pairing/useConnectionMode';
export {useProgressMarker} from '@/screens/connection/pairing/useProgressMarker';

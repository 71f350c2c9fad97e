export {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
export {FirebaseAuthService} from './FirebaseAuthService';

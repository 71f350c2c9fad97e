// biome-ignore-all assist/source/organizeImports: services are created in this order
export {FirebaseRCService} from './remoteConfig/FirebaseRCService';
export {FirebaseAuthService} from './firebase/FirebaseAuthService';
export {FirebasePNService} from './firebase/FirebasePNService';
export {SentryService} from './logger/SentryService';
export {ApiService} from './api/ApiService';
export {AsyncStorage} from './storage/AsyncStorage';
export {Analytics} from './analytics/Analytics';
export {MobileDevice} from './device/MobileDevice';
export {ModalQueueService} from './modalQueue/ModalQueueService';
export {BluetoothService} from '@/device/BluetoothService';
export {AudioService} from './audio/AudioService';
export {ChatService} from './chat/ChatService';
export {Logger} from './logger/Logger';
export {EventReportingService} from './eventReporting/EventReportingService';
export {BackgroundTimerService} from './backgroundTimer/BackgroundTimerService';
export {UXCAMService} from './logger/UXCAMService';

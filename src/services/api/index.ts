export * from '@/constants/apiConstants';
export {ApiService as default} from './ApiService';
export * from './requests/auth';
export * from './requests/carePlan';
export * from './requests/chat';
export * from './requests/consent';
export * from './requests/playlist';
export * from './requests/user';

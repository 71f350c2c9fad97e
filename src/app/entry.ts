// First of all: what phones lack, and some libraries use while they are being loaded.
import '@/platform/crypto';
// Notes the one in which the app is being loaded.
import '@/platform/timeZone';
import {registerRootComponent} from 'expo';
import {splashScreen} from '@/platform/splashScreen';
import {FirebasePNService} from '@/services/firebase/FirebasePNService';
import {Start} from './Start';

FirebasePNService.register();
splashScreen.keep();
registerRootComponent(Start);

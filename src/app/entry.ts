// First of all: what phones lack, then the texts, which every other module may need.
import '@/platform/crypto';
import '@/i18n/i18n';
import {registerRootComponent} from 'expo';
import {splashScreen} from '@/platform/splashScreen';
import {FirebasePNService} from '@/services/firebase/FirebasePNService';
import {App} from './App';

FirebasePNService.register();
splashScreen.keep();
registerRootComponent(App);

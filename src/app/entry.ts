// First of all: every other module may need a text.
import '@/i18n/i18n';
import {registerRootComponent} from 'expo';
import {splashScreen} from '@/platform/splashScreen';
import {FirebasePNService} from '@/services/firebase/FirebasePNService';
import {App} from './App';

FirebasePNService.register();
splashScreen.keep();
registerRootComponent(App);

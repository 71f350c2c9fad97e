// First of all: every other module may need a text.
import '@/i18n/i18n';
import {registerRootComponent} from 'expo';
import {App} from './App';

registerRootComponent(App);

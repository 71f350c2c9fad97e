import {requireNativeModule} from 'expo';
import {AppRegistry} from 'react-native';
import {phone} from '../phone';
import type {BackgroundWork} from './types';

interface BackgroundWorkModule {
  start(task: string, title: string, text: string): Promise<void>;
  stop(): Promise<void>;
}

/** Android's timers rest while the app is in the background, unless React Native has a task there. */
const TASK = 'BackgroundWork';

/** Stands in modules/background-work. */
const android =
  phone.os === 'android' ? requireNativeModule<BackgroundWorkModule>('BackgroundWork') : undefined;

if (android) {
  // The native module ends it.
  AppRegistry.registerHeadlessTask(TASK, () => () => new Promise(() => {}));
}

export const backgroundWork: BackgroundWork = {
  start: async ({title, text}) => android?.start(TASK, title, text),
  stop: async () => android?.stop(),
};

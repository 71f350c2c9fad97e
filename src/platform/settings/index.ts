import Constants from 'expo-constants';
import defaults from './defaults.json';
import type {BuildSettings} from './types';

export type {BuildSettings} from './types';

/** What `app.config.ts` read from the environment when this build was made. */
export const settings: BuildSettings = {...defaults, ...Constants.expoConfig?.extra?.settings};

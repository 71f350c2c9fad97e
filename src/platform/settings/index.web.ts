import {simulatedPhone} from '../simulatedPhone';
import defaults from './defaults.json';
import {createSimulatedSettings} from './simulatedSettings';
import type {BuildSettings} from './types';

export type {BuildSettings} from './types';

/** In the browser one build serves both brands. */
export const settings: BuildSettings = {
  ...defaults,
  ...createSimulatedSettings(simulatedPhone.worldUrl),
  APP_BRAND: simulatedPhone.brand,
};

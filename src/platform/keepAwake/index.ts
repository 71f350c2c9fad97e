import {activateKeepAwakeAsync, deactivateKeepAwake} from 'expo-keep-awake';
import type {KeepAwake} from './types';

const TAG = 'app';

export const keepAwake: KeepAwake = {
  set: isOn => (isOn ? activateKeepAwakeAsync(TAG) : deactivateKeepAwake(TAG)),
};

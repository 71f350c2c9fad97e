import {simulatedPhone} from '../simulatedPhone';
import type {KeepAwake} from './types';

export const keepAwake: KeepAwake = {
  set: async isOn => simulatedPhone.turn({staysAwake: isOn}),
};

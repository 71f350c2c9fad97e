import {simulatedPhone} from '../simulatedPhone';
import type {Haptics} from './types';

export const haptics: Haptics = {
  tick: async () => simulatedPhone.turn({ticks: simulatedPhone.switches.ticks + 1}),
};

import {simulatedPhone} from '../simulatedPhone';
import type {Device} from './types';

export const device: Device = {
  get os() {
    return simulatedPhone.switches.os;
  },
  get systemVersion() {
    return simulatedPhone.switches.systemVersion;
  },
  appVersion: '1.0.0',
  model: 'Simulated phone',
  id: `simulated-${simulatedPhone.id}`,
  get language() {
    return simulatedPhone.switches.language;
  },
  getManufacturer: async () => 'Simulator',
  isAirplaneMode: async () => simulatedPhone.switches.network === 'offline',
};

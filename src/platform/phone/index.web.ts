import {simulatedPhone} from '../simulatedPhone';
// Sets the phone's clock.
import '../simulatedWorld';
import type {Phone} from './types';

export const phone: Phone = {
  get os() {
    return simulatedPhone.switches.os;
  },
  get systemVersion() {
    return simulatedPhone.switches.systemVersion;
  },
  appVersion: '1.0.0',
  buildNumber: '1',
  model: 'Simulated phone',
  id: `simulated-${simulatedPhone.id}`,
  get language() {
    return simulatedPhone.switches.language;
  },
  getManufacturer: async () => 'Simulator',
  getName: async () => 'Simulated phone',
  getMacAddress: async () => '02:00:00:00:00:00',
  isAirplaneMode: async () => simulatedPhone.switches.network === 'offline',
};

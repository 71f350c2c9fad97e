import {simulatedPhone} from '../simulatedPhone';
import type {LocationServices} from './types';

const isOn = () => simulatedPhone.switches.isLocationOn;

export const locationServices: LocationServices = {
  isOn: async () => isOn(),
  watch: listener => simulatedPhone.watch(isOn, listener),
  openSettings: async () => simulatedPhone.turn({openedLink: 'settings:location'}),
};

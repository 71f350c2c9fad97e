import {simulatedPhone} from '../simulatedPhone';
import type {LocalAuthentication} from './types';

export const localAuthentication: LocalAuthentication = {
  isAvailable: async () => simulatedPhone.switches.lock !== 'none',
  authenticate: async () => simulatedPhone.switches.lock === 'opens',
};

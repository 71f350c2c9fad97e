import {simulatedPhone} from '../simulatedPhone';
import type {TrackingPermission} from './types';

export const trackingPermission: TrackingPermission = {
  request: async () => (simulatedPhone.switches.grantsPermissions ? 'granted' : 'denied'),
};

import {simulatedPhone} from '../simulatedPhone';
import type {LocalNotifications} from './types';

export const localNotifications: LocalNotifications = {
  requestPermission: async () => simulatedPhone.switches.grantsPermissions,
};

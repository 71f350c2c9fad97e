import {simulatedPhone} from '../simulatedPhone';
import type {LocalNotifications} from './types';

export const localNotifications: LocalNotifications = {
  requestPermission: async () => simulatedPhone.switches.grantsPermissions,
  countDelivered: async () => simulatedPhone.switches.deliveredNotifications,
  removeDelivered: async () => simulatedPhone.turn({deliveredNotifications: 0}),
  onTap: listener => {
    const reportTap = () => {
      const {tappedNotification} = simulatedPhone.switches;
      if (tappedNotification) {
        simulatedPhone.turn({tappedNotification: null});
        listener(tappedNotification);
      }
    };
    reportTap();
    return simulatedPhone.subscribe(reportTap);
  },
};

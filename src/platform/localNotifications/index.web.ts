import {askThroughSystem} from '../appState/askThroughSystem';
import {simulatedPhone} from '../simulatedPhone';
import {askOnce} from '../simulatedQuestions';
import type {LocalNotifications} from './types';

export const localNotifications: LocalNotifications = {
  requestPermission: () => askThroughSystem(() => askOnce('notifications')),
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

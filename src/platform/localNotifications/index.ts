import {
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  dismissAllNotificationsAsync,
  getLastNotificationResponse,
  getPresentedNotificationsAsync,
  type NotificationResponse,
  requestPermissionsAsync,
} from 'expo-notifications';
import {askThroughSystem} from '../appState/askThroughSystem';
import type {LocalNotifications, NotificationData} from './types';

/** The system may report the tap that started the app a second time, as an event. */
let latestTap = '';

function getData({notification: {request}}: NotificationResponse): NotificationData {
  const {trigger, content} = request;
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return {...payload, ...content.data};
}

export const localNotifications: LocalNotifications = {
  requestPermission: async () => {
    const ios = {allowAlert: true, allowBadge: true, allowSound: true};
    return (await askThroughSystem(() => requestPermissionsAsync({ios}))).granted;
  },
  countDelivered: async () => (await getPresentedNotificationsAsync()).length,
  removeDelivered: () => dismissAllNotificationsAsync(),
  onTap: listener => {
    const report = (response: NotificationResponse) => {
      const {date, request} = response.notification;
      const tap = `${request.identifier} ${date}`;
      if (tap !== latestTap) {
        latestTap = tap;
        listener(getData(response));
      }
    };
    const launch = getLastNotificationResponse();
    if (launch) {
      clearLastNotificationResponse();
      report(launch);
    }
    const subscription = addNotificationResponseReceivedListener(report);
    return () => subscription.remove();
  },
};

import {requestPermissionsAsync} from 'expo-notifications';
import type {LocalNotifications} from './types';

export const localNotifications: LocalNotifications = {
  requestPermission: async () => {
    const ios = {allowAlert: true, allowBadge: true, allowSound: true};
    return (await requestPermissionsAsync({ios})).granted;
  },
};

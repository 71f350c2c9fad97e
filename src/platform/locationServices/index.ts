import {AppState, Linking} from 'react-native';
import {isLocationEnabled} from 'react-native-device-info';
import {phone} from '../phone';
import type {LocationServices} from './types';

export const locationServices: LocationServices = {
  isOn: isLocationEnabled,
  // Nobody can switch it without leaving the app for a moment, be it for Android's quick settings.
  watch: listener => {
    let last: boolean | undefined;
    const look = async () => {
      const isOn = await isLocationEnabled();
      if (last !== undefined && isOn !== last) {
        listener(isOn);
      }
      last = isOn;
    };
    void look();
    const subscriptions = [AppState.addEventListener('change', look)];
    if (phone.os === 'android') {
      subscriptions.push(AppState.addEventListener('focus', look));
    }
    return () => {
      for (const subscription of subscriptions) {
        subscription.remove();
      }
    };
  },
  openSettings: () =>
    phone.os === 'android'
      ? Linking.sendIntent('android.settings.LOCATION_SOURCE_SETTINGS')
      : Linking.openSettings(),
};

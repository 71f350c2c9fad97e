import {getLocales} from 'expo-localization';
import {Platform} from 'react-native';
import DeviceInfo from 'react-native-device-info';
import type {Phone} from './types';

export const phone: Phone = {
  os: Platform.OS === 'android' ? 'android' : 'ios',
  systemVersion: DeviceInfo.getSystemVersion(),
  appVersion: DeviceInfo.getVersion(),
  buildNumber: DeviceInfo.getBuildNumber(),
  model: DeviceInfo.getModel(),
  id: DeviceInfo.getUniqueIdSync(),
  language: getLocales()[0]?.languageTag ?? 'en-US',
  getManufacturer: () => DeviceInfo.getManufacturer(),
  getName: () => DeviceInfo.getDeviceName(),
  getMacAddress: () => DeviceInfo.getMacAddress(),
  isAirplaneMode: () => DeviceInfo.isAirplaneMode(),
};

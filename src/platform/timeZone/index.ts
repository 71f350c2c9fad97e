import {getCalendars} from 'expo-localization';
import type {TimeZone} from './types';

const read = () => getCalendars()[0]?.timeZone ?? '';

export const timeZone: TimeZone = {
  get current() {
    return read();
  },
  ofDates: read(),
};

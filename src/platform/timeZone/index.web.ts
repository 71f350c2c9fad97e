import type {TimeZone} from './types';

const read = () => Intl.DateTimeFormat().resolvedOptions().timeZone;

export const timeZone: TimeZone = {
  get current() {
    return read();
  },
  ofDates: read(),
};

import {device} from '@/platform/device';
import {PhoneDatePicker} from './PhoneDatePicker';
import type {DatePickerFacility} from './types';

export const datePicker: DatePickerFacility = {
  isDialog: device.os === 'android',
  SystemDatePicker: PhoneDatePicker,
};

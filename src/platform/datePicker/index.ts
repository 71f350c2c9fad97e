import {phone} from '@/platform/phone';
import {PhoneDatePicker} from './PhoneDatePicker';
import type {DatePickerFacility} from './types';

export const datePicker: DatePickerFacility = {
  isDialog: phone.os === 'android',
  SystemDatePicker: PhoneDatePicker,
};

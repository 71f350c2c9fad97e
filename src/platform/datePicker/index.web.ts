import {DateWheels} from './DateWheels';
import type {DatePickerFacility} from './types';

export const datePicker: DatePickerFacility = {isDialog: false, SystemDatePicker: DateWheels};

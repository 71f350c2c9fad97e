import type {ComponentType} from 'react';

export interface SystemDatePickerProps {
  value: Date;
  /** The last date on offer. */
  latest: Date;
  /** The language of the month names, for example "es". */
  language: string;
  onPick: (date: Date) => void;
  onDismiss: () => void;
}

export interface DatePickerFacility {
  /**
   * True: the picker is a dialog of the system, with buttons of its own, and picks once. False: it
   * is drawn where it stands, and picks at each turn of its wheels.
   */
  isDialog: boolean;
  SystemDatePicker: ComponentType<SystemDatePickerProps>;
}

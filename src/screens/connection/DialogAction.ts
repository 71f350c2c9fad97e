import type {TextKey} from '@/i18n/i18n';

/** A button of a dialog about the sensor. */
export interface DialogAction {
  title: TextKey;
  action: () => void;
}

import {useLater} from '@/hooks/useLater';
import {type SupportDialogOptions, useSupportDialog} from './useSupportDialog';

/** ms; the alert has slid out by then */
const ALERT_EXIT = 500;

/** The support dialog for an alert whose link leads to it. */
export function useSupportAfterAlert(options?: SupportDialogOptions) {
  const support = useSupportDialog(options);
  const later = useLater();

  return {...support, askForSupport: () => later(ALERT_EXIT, () => support.toggleDialog(true))};
}

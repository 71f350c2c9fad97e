import {useEffect, useState} from 'react';
import {type SupportDialogOptions, useSupportDialog} from './useSupportDialog';

/** ms; the alert has slid out by then */
const ALERT_EXIT = 500;

/** The support dialog for an alert whose link leads to it. */
export function useSupportAfterAlert(options?: SupportDialogOptions) {
  const {dialog, visible, toggleDialog} = useSupportDialog(options);
  const [isWanted, setIsWanted] = useState(false);

  useEffect(() => {
    if (!isWanted) {
      return;
    }
    const timer = setTimeout(() => {
      setIsWanted(false);
      toggleDialog(true);
    }, ALERT_EXIT);
    return () => clearTimeout(timer);
  }, [isWanted]);

  return {dialog, visible, askForSupport: () => setIsWanted(true)};
}

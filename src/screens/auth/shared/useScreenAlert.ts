import type {AlertPreset} from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';

/** The alerts of one page, whose link to support does the same in all of them. */
export function useScreenAlert(screenName: string | undefined, onContactSupport: () => void) {
  const {alert, toggleAlert, setAlertProps, setAlertAnalyticProps} = useAlert();

  const showAlert = (preset: AlertPreset, popupName: string) => {
    setAlertAnalyticProps({screenName, popupName});
    setAlertProps({onContactSupport, ...preset});
    toggleAlert(true);
  };
  return {alert, showAlert};
}

import type {AlertPreset} from '@/components/dialogs/alerts/presets';
import {useAlert} from '@/components/dialogs/alerts/useAlert';

/** The alerts of one page. They share the screen name for analytics and the support link. */
export function useScreenAlert(screenName: string | undefined, onContactSupport: () => void) {
  const {alert, toggleAlert, setAlertProps, setAlertAnalyticProps} = useAlert();

  const showAlert = (preset: AlertPreset, popupName: string) => {
    setAlertAnalyticProps({screenName, popupName});
    setAlertProps({onContactSupport, ...preset});
    toggleAlert(true);
  };
  return {alert, showAlert};
}

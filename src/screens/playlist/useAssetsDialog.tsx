import {useDialog} from '@/components/dialogs/useDialog';
import {AnalyticPopups, PopupButtonText, PopupCloseSource} from '@/constants/analyticPopups';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {Assets} from './Assets';

// Public; the app itself doesn't use it.
/** Tells users who want to start that the exercises are still being loaded. */
export function useAssetsDialog(screenName: string = AnalyticScreens.Home) {
  const {isVisible, sheet, hide, toggle} = useDialog({
    popup: {screenName, popupName: AnalyticPopups.UNABLE_TO_LOAD_EXERCISE},
  });
  const takeNote = {
    eventName: AnalyticEvents.popup_main_cta_tapped,
    buttonText: PopupButtonText.GOT_IT,
  };
  const dialog = (
    <Assets
      {...sheet}
      onBackdropClose={() => void hide({source: PopupCloseSource.GRAY_AREA})}
      onClose={() => void hide({source: PopupCloseSource.X})}
      onGotIt={() => void hide(takeNote)}
    />
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

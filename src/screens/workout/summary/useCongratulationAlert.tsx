/*
 * Keeps the visibility and the sound of the praise sheet, and hands back the element for the
 * caller to render.
 */
import {useState} from 'react';
import {WellDoneAnimation} from '@/assets/animations/celebration';
import {useDialog} from '@/components/dialogs/useDialog';
import {CongratulationAlert} from './CongratulationAlert';

/** `alertCallback` runs when the sound of the alert has ended. */
export function useCongratulationAlert(alertCallback: (isFinished: true) => void) {
  const {sheet, toggle} = useDialog();
  // The caller sets the sound before it opens the sheet, so that the sheet becomes visible with
  // the right one.
  const [{audioUrl}, setAlertProps] = useState({audioUrl: ''});

  const alert = (
    <CongratulationAlert
      {...sheet}
      alertCallback={alertCallback}
      audioUrl={audioUrl}
      json={WellDoneAnimation}
      subtitle="finish_subtitle"
      title="well_done"
    />
  );
  return {toggleAlert: toggle, setAlertProps, alert};
}

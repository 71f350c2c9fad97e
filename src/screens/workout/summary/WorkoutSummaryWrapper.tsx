import {useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {type ReactNode, useEffect} from 'react';
import {useBackHandler} from '@/hooks/useBackHandler';
import {useLater} from '@/hooks/useLater';
import {useTimeout} from '@/hooks/useTimeout';
import {useStore} from '@/stores/useStore';
import {useCongratulationAlert} from './useCongratulationAlert';
import {useWorkoutDialog} from './useWorkoutDialog';

interface WorkoutSummaryWrapperProps {
  /** The last item of the playlist, which stays underneath. */
  children: ReactNode;
  /** The playlist is done. */
  isVisible: boolean;
  playlistId: number;
  /** The user has answered. */
  onSubmit?: () => void;
}

/** ms */
const ALERT_DELAY = 1000;
const DIALOG_DELAY = 500;

/** The end of a workout: a word of praise, then two questions, then the way home. */
export const WorkoutSummaryWrapper = observer(function WorkoutSummaryWrapper({
  children,
  isVisible,
  playlistId,
  onSubmit,
}: WorkoutSummaryWrapperProps) {
  const navigation = useNavigation();
  const {carePlanStore, userStore} = useStore();
  const sounds = carePlanStore.playlist?.verbalInstructions;
  const later = useLater();
  const {isZNTSensorless} = userStore;
  const {dialog, toggleDialog, setDialogProps} = useWorkoutDialog({
    playlistId,
    onSubmit,
    isZNTSensorless,
  });

  // The answers lead to the page that records the end of the workout.
  useBackHandler(() => isVisible);
  useEffect(() => {
    if (isVisible) {
      navigation.setOptions({gestureEnabled: false});
      navigation.getParent()?.setOptions({gestureEnabled: false});
    }
  }, [isVisible, navigation]);

  const showDialog = () => {
    setDialogProps({audioUrl: sounds?.youDidIt ?? ''});
    toggleDialog(true);
  };
  const {alert, toggleAlert, setAlertProps} = useCongratulationAlert(() => {
    toggleAlert(false);
    later(DIALOG_DELAY, showDialog);
  });

  const showAlert = () => {
    setAlertProps({audioUrl: sounds?.howWasIt ?? ''});
    toggleAlert(true);
  };
  useTimeout(showAlert, isVisible ? ALERT_DELAY : null);

  return (
    <>
      {children}
      {alert}
      {dialog}
    </>
  );
});

import {type ExerciseSituation, exerciseLadder} from './exerciseLadder';
import type {WayOut} from './ladder';
import {type ConnectionDialogState, failureLooks, useLadderDialog} from './useLadderDialog';

interface ExerciseDialogInput extends ExerciseSituation {
  screenName: string;
  take: (wayOut: WayOut) => void;
}

const useExerciseDialog = (
  name: keyof typeof exerciseLadder,
  {screenName, take, ...situation}: ExerciseDialogInput,
): ConnectionDialogState =>
  useLadderDialog({
    step: exerciseLadder[name],
    offer: exerciseLadder[name].offer,
    look: failureLooks[name],
    isConnected: situation.isConnected,
    situation,
    screenName,
    take,
  });

/** An exercise begins without its sensor, or loses it. */
export const useSensorNotConnectedDialog = (input: ExerciseDialogInput) =>
  useExerciseDialog('notConnected', input);

export const useStillCantConnectDialog = (input: ExerciseDialogInput) =>
  useExerciseDialog('stillNotConnected', input);

export const useRestartPhoneDialogProps = (input: ExerciseDialogInput) =>
  useExerciseDialog('restart', input);

import {useCallback, useRef, useState} from 'react';
import {useNewest} from '@/utils/useNewest';
import {type TrainingEffect, type TrainingEvent, type TrainingState, train} from './trainingFlow';

/** Keeps the state of the training page, and carries out what follows from each event. */
export function useTrainingFlow(
  open: () => TrainingState,
  carryOut: (effect: TrainingEffect, state: TrainingState) => void,
): [TrainingState, (event: TrainingEvent) => void] {
  const [shown, setShown] = useState(open);
  // Several events may come before the next drawing.
  const state = useRef(shown);
  const newestCarryOut = useNewest(carryOut);

  const tell = useCallback((event: TrainingEvent) => {
    const [next, ...effects] = train(state.current, event);
    state.current = next;
    setShown(next);
    for (const effect of effects) {
      newestCarryOut.current(effect, next);
    }
  }, []);
  return [shown, tell];
}

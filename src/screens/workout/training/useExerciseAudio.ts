import {reaction} from 'mobx';
import {useEffect, useEffectEvent, useState} from 'react';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {AudioService} from '@/services/audio/AudioService';
import type {ExerciseStore} from '@/stores/exercise/ExerciseStore';

interface Count {
  isHolding: boolean;
  counter: number | null;
  hasCounted: boolean;
}

/** Beeps with each second of a hold and with each repetition. Says whether the hold's counter shows. */
export function useExerciseAudio(
  exerciseStore: ExerciseStore,
  {durationHoldSec, verbalInstructions}: ExerciseRecord,
): [boolean, (isVisible: boolean) => void] {
  const [isCounterVisible, setCounterVisible] = useState(false);

  const accompany = useEffectEvent((now: Count, before: Count) => {
    const hasTicked = now.counter !== before.counter;
    const isStart = now.isHolding && !before.isHolding && now.counter === durationHoldSec;
    if (durationHoldSec <= 0) {
      if (now.hasCounted && !before.hasCounted) {
        playOver(verbalInstructions?.beepShadow);
      }
    } else if (isStart || (hasTicked && now.isHolding)) {
      setCounterVisible(true);
      playOver(verbalInstructions?.beepHold);
    } else if (hasTicked && now.counter === 0) {
      setCounterVisible(false);
      playOver(verbalInstructions?.beepSlowmotion);
    }
  });
  useEffect(
    () =>
      reaction(
        (): Count => ({
          isHolding: exerciseStore.interval !== null,
          counter: exerciseStore.counter,
          hasCounted: exerciseStore.halfRep,
        }),
        (now, before) => accompany(now, before),
      ),
    [exerciseStore],
  );
  return [isCounterVisible, setCounterVisible];
}

const playOver = (url: string | undefined) => url && void AudioService.playOver(url);

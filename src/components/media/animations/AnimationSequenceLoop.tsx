import {useEffect, useEffectEvent, useRef, useState} from 'react';
import {useIsInFront} from '@/hooks/useIsInFront';
import {Animation, type AnimationHandle, type AnimationProps} from '@/platform/animation';
import {useNewest} from '@/utils/useNewest';
import {LoopPlayback} from './LoopPlayback';

interface AnimationSequenceLoopProps
  extends Pick<AnimationProps, 'source' | 'renderMode' | 'style' | 'resizeMode' | 'testID'> {
  /** The state to show, by the name of its marker. "regular" is the rest pose. */
  marker?: string;
  /** The rest pose is reached again, or a state that has no loop. */
  onFinish?: (isFinished: true) => void;
}

/** Shows the states of an animation: enters one, repeats it, and leaves it when another is wanted. */
export function AnimationSequenceLoop({
  source,
  marker,
  onFinish,
  renderMode = 'HARDWARE',
  ...rest
}: AnimationSequenceLoopProps) {
  const player = useRef<AnimationHandle>(null);
  const newestOnFinish = useNewest(onFinish);
  const [playback] = useState(
    () =>
      new LoopPlayback(
        {
          get player() {
            return player.current;
          },
          hold: progress => setHeldProgress(progress),
          onFinish: () => newestOnFinish.current?.(true),
        },
        source,
        marker,
      ),
  );
  const [heldProgress, setHeldProgress] = useState<number | undefined>(playback.restProgress);

  const start = useEffectEvent((file: typeof source) => playback.start(file, marker));
  useEffect(() => start(source), [source]);
  useEffect(() => playback.changeMarker(marker), [playback, marker]);

  const isInFront = useIsInFront();
  useEffect(() => {
    if (!isInFront) {
      playback.pause();
      return () => playback.resume();
    }
  }, [playback, isInFront]);

  return (
    <Animation
      {...rest}
      onFinish={isCancelled => playback.handleAnimationFinish(isCancelled)}
      onLoaded={() => playback.handleAnimationLoaded()}
      progress={heldProgress}
      ref={player}
      renderMode={renderMode}
      source={source}
    />
  );
}

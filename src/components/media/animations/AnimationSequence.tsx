import {useEffect, useEffectEvent, useMemo, useRef} from 'react';
import {ANIMATION_DEFAULT_DURATION, REGULAR_MARKER} from '@/constants/animationConstants';
import {Animation, type AnimationProps} from '@/platform/animation';
import {useNewest} from '@/utils/useNewest';
import {findTransition, loadMarkers} from './findTransition';
import {type AnimationSegment, prepare} from './segments';
import {useProgressRun} from './useProgressRun';

interface AnimationSequenceProps
  extends Pick<AnimationProps, 'source' | 'style' | 'resizeMode' | 'testID'> {
  /** The state to show, by the name of its marker. "regular" is the rest pose. */
  marker?: string;
  /** true: the state is reached. false: another wish cut the way to it. */
  onFinish?: (isReached: boolean) => void;
  useNativeDriver?: boolean;
}

// Public; the app itself doesn't use it.
/** Moves between the states of an animation and rests in each. */
export function AnimationSequence({
  source,
  marker = '',
  onFinish,
  useNativeDriver = true,
  ...rest
}: AnimationSequenceProps) {
  const {progress, run} = useProgressRun(0, useNativeDriver);
  const table = useMemo(() => loadMarkers(source), [source]);
  const newestOnFinish = useNewest(onFinish);
  const previousMarker = useRef(marker);

  const play = useEffectEvent(([segment, ...others]: AnimationSegment[]): void => {
    if (!segment) {
      return;
    }
    const frames = segment.endFrame - segment.startFrame;
    run({
      from: segment.startFrameLocation,
      to: segment.endFrameLocation,
      duration: (frames / source.fr) * ANIMATION_DEFAULT_DURATION,
      onEnd: isReached => {
        if (isReached && others.length > 0) {
          play(others);
        } else {
          newestOnFinish.current?.(isReached);
        }
      },
    });
  });

  useEffect(() => {
    const {markersData} = table;
    play(prepare(markersData, REGULAR_MARKER, previousMarker.current, {hasLoops: false}));
  }, [table]);

  useEffect(() => {
    const previous = previousMarker.current;
    if (marker && marker !== previous) {
      previousMarker.current = marker;
      play(findTransition(table, previous || REGULAR_MARKER, marker));
    }
  }, [marker, table]);

  return <Animation {...rest} progress={progress} renderMode="HARDWARE" source={source} />;
}

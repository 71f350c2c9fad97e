import {useEffect, useEffectEvent, useRef} from 'react';
import {ANIMATION_DEFAULT_DURATION} from '@/constants/animationConstants';
import {Animation, type AnimationHandle, type AnimationProps} from '@/platform/animation';
import {useNewest} from '@/utils/useNewest';
import {useProgressRun} from './useProgressRun';

interface FlowProps
  extends Pick<AnimationProps, 'source' | 'renderMode' | 'style' | 'resizeMode' | 'testID'> {
  /** How far into the animation the view stands, 0 to 1. */
  value?: number;
  /** ms of every motion. Without it, as long as the file takes from its start to the value. */
  duration?: number;
  /** A lower value starts no motion: the next higher one jumps back to it first. */
  allowBackward?: boolean;
  useNativeDriver?: boolean;
  onFinish?: () => void;
  /** Stands at the value from the start. */
  hasDefaultValue?: boolean;
}

interface AnimationFlowProps extends FlowProps {
  /** Lets the player itself play to the value, also backwards, at the file's own speed. */
  useDirectProgress?: boolean;
}

/** An animation as a gauge. */
export const AnimationFlow = ({useDirectProgress = false, ...props}: AnimationFlowProps) =>
  useDirectProgress ? <PlayedFlow {...props} /> : <ProgressFlow {...props} />;

function ProgressFlow({
  value,
  duration,
  allowBackward = true,
  useNativeDriver = true,
  onFinish,
  hasDefaultValue = false,
  renderMode = 'HARDWARE',
  source,
  ...rest
}: FlowProps) {
  const lastTarget = useRef(value);
  const reached = useRef(value ?? 0);
  const newestOnFinish = useNewest(onFinish);
  const {progress, run} = useProgressRun(
    hasDefaultValue ? reached.current : 0,
    useNativeDriver,
    step => {
      reached.current = step;
    },
  );

  const moveTo = (target: number) => {
    if (reached.current === target) {
      return;
    }
    const wholeDuration = (source.op / source.fr) * ANIMATION_DEFAULT_DURATION;
    run({
      from: reached.current,
      to: target,
      duration: duration || target * wholeDuration,
      onEnd: () => {
        reached.current = target;
        if (target > 0) {
          newestOnFinish.current?.();
        }
      },
    });
  };

  const follow = useEffectEvent((target?: number) => {
    if (target === undefined || target === lastTarget.current) {
      return;
    }
    if (allowBackward && target < reached.current) {
      reached.current = target;
    }
    lastTarget.current = target;
    moveTo(target);
  });
  useEffect(() => follow(value), [value]);

  return <Animation {...rest} progress={progress} renderMode={renderMode} source={source} />;
}

function PlayedFlow({
  value = 0,
  renderMode = 'HARDWARE',
  source,
  style,
  resizeMode,
  testID,
}: FlowProps) {
  const player = useRef<AnimationHandle>(null);
  const lastFrame = useRef(0);
  const frame = Math.round(Math.min(Math.max(value, 0), 1) * source.op);

  const play = (start: number, end: number) => {
    if (player.current && start !== end) {
      player.current.play(start, end);
      lastFrame.current = end;
    }
  };

  const follow = useEffectEvent((end: number) => play(lastFrame.current, end));
  useEffect(() => follow(frame), [frame]);

  return (
    <Animation
      onLoaded={() => play(0, frame)}
      ref={player}
      renderMode={renderMode}
      resizeMode={resizeMode}
      source={source}
      style={style}
      testID={testID}
    />
  );
}

import {
  ANIMATION_DEFAULT_DURATION,
  ANIMATION_FRAMES_PER_SECOND,
} from '@/constants/animationConstants';
import {useIsInFront} from '@/hooks/useIsInFront';
import {Animation, type AnimationProps} from '@/platform/animation';

interface AnimationSingleProps
  extends Pick<
    AnimationProps,
    'source' | 'style' | 'resizeMode' | 'testID' | 'colorFilters' | 'onFinish' | 'ref'
  > {
  isLoop?: boolean;
  /** 0 to 1 */
  value?: number;
}

/** Plays an animation whole, at 25 frames per second whatever the file says. */
export function AnimationSingle({isLoop = false, value, ...rest}: AnimationSingleProps) {
  const isInFront = useIsInFront();
  return (
    <Animation
      {...rest}
      autoPlay
      duration={(rest.source.op / ANIMATION_FRAMES_PER_SECOND) * ANIMATION_DEFAULT_DURATION}
      isPaused={isLoop && !isInFront}
      loop={isLoop}
      progress={value}
      renderMode="HARDWARE"
    />
  );
}

import LottieView from 'lottie-react-native';
import {useEffect, useImperativeHandle, useRef} from 'react';
import {Animated} from 'react-native';
import type {AnimationProps} from './types';

export type {AnimationFile, AnimationHandle, AnimationMarker, AnimationProps} from './types';

const AnimatedLottieView = Animated.createAnimatedComponent(LottieView);

export const Animation = ({
  source,
  progress,
  loop = false,
  isPaused = false,
  duration,
  hasHardwareLayer,
  onFinish,
  onLoaded,
  ref,
  ...rest
}: AnimationProps) => {
  const view = useRef<LottieView>(null);
  useImperativeHandle(ref, () => ({
    play: (startFrame, endFrame) => view.current?.play(startFrame, endFrame),
    reset: () => view.current?.reset(),
    pause: () => view.current?.pause(),
    resume: () => view.current?.resume(),
  }));

  useEffect(() => {
    if (isPaused) {
      view.current?.pause();
      // Android ignores `resume` for a view that is not back on the screen yet.
      return () => view.current?.play();
    }
  }, [isPaused]);

  // The native view takes a missing progress for 0 and would jump there in the middle of a play.
  const shownProgress = useRef(progress);
  shownProgress.current = progress ?? shownProgress.current;

  return (
    <AnimatedLottieView
      {...rest}
      enableMergePathsAndroidForKitKatAndAbove
      hardwareAccelerationAndroid={hasHardwareLayer}
      loop={loop}
      onAnimationFinish={onFinish}
      onAnimationLoaded={onLoaded}
      progress={shownProgress.current}
      ref={view}
      source={source}
      // Given a duration, the library rounds the speed that follows from it, down to a standstill.
      speed={duration ? ((source.op / source.fr) * 1000) / duration : 1}
    />
  );
};

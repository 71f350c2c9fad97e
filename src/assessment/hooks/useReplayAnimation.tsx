import {useEffect, useEffectEvent, useRef} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {useAppState} from '@/hooks/useAppState';
import {Animation, type AnimationFile, type AnimationHandle} from '@/platform/animation';

interface ReplayOptions {
  loop?: AnimationFile | null;
  testId?: string;
  style?: StyleProp<ViewStyle>;
  /** 1 is the speed of the file. */
  speed?: number;
  /** The owner has paused it. */
  isPaused?: boolean;
}

/** An animation that repeats, also after the app was away: phones stop it then. */
export function useReplayAnimation({
  loop,
  testId,
  style,
  speed = 1,
  isPaused = false,
}: ReplayOptions) {
  const animRef = useRef<AnimationHandle>(null);
  const {isForeground} = useAppState();
  const replay = useEffectEvent(() => {
    if (!isPaused) {
      animRef.current?.play();
    }
  });
  useEffect(() => {
    if (isForeground) {
      replay();
    }
  }, [isForeground]);

  const animation = loop ? (
    <Animation
      autoPlay
      duration={((loop.op / loop.fr) * 1000) / speed}
      loop
      ref={animRef}
      renderMode="SOFTWARE"
      source={loop}
      style={style}
      testID={testId}
    />
  ) : null;
  return {animation, animRef};
}

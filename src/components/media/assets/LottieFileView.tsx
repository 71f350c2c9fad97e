import {memo, type ReactNode, useEffect, useState} from 'react';
import {View} from 'react-native';
import {
  ANIMATION_DEFAULT_DURATION,
  ANIMATION_FRAMES_PER_SECOND,
} from '@/constants/animationConstants';
import {Animation, type AnimationFile, type AnimationProps} from '@/platform/animation';
import {useNewest} from '@/utils/useNewest';

export interface LottieFileViewProps
  extends Pick<AnimationProps, 'loop' | 'progress' | 'style' | 'ref'> {
  /** What a downloaded file holds. */
  file: unknown;
  /** In place of a file that is no animation. */
  placeholder?: ReactNode;
  framesPerSecond?: number;
  /** ms that one second of the animation takes. */
  duration?: number;
  /** The file is no animation. */
  onError?: () => void;
}

/** An animation that came as a file. One that does not loop waits for its handle, or for progress. */
export const LottieFileView = memo(function LottieFileView({
  file,
  loop = false,
  placeholder = <View />,
  framesPerSecond = ANIMATION_FRAMES_PER_SECOND,
  duration = ANIMATION_DEFAULT_DURATION,
  onError,
  ...playerProps
}: LottieFileViewProps) {
  const [animation, setAnimation] = useState<AnimationFile | null>(null);
  const newestOnError = useNewest(onError);

  useEffect(() => {
    const usable = readAnimation(file);
    setAnimation(usable);
    if (!usable) {
      newestOnError.current?.();
    }
  }, [file]);

  return animation ? (
    <Animation
      {...playerProps}
      autoPlay={loop}
      duration={(animation.op / framesPerSecond) * duration}
      hasHardwareLayer
      loop={loop}
      renderMode="AUTOMATIC"
      source={animation}
    />
  ) : (
    placeholder
  );
});

/** Null for a file that is none. */
function readAnimation(file: unknown): AnimationFile | null {
  try {
    const copy: unknown = JSON.parse(JSON.stringify(file));
    return isAnimation(copy) ? copy : null;
  } catch {
    return null;
  }
}

/** Native players crash on other objects. */
export const isAnimation = (file: unknown): file is AnimationFile =>
  typeof file === 'object' &&
  file !== null &&
  'op' in file &&
  typeof file.op === 'number' &&
  'layers' in file &&
  Array.isArray(file.layers);

import type {Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

export interface VideoHandle {
  /** In seconds. */
  seek(time: number): void;
}

/** Fills its place as far as the picture's shape allows, and is heard when the phone is silent. */
export interface VideoProps {
  /** The address of a file, on the phone ("file://...") or elsewhere. Another one needs another view. */
  source: string;
  isPaused: boolean;
  /** With the length in seconds. */
  onLoad: (duration: number) => void;
  /** In seconds. Only after `onLoad`. */
  onProgress: (currentTime: number) => void;
  onEnd: () => void;
  /** The phone has paused the film, for a call or without headphones, or their button lets it go on. */
  onPauseChange: (isPaused: boolean) => void;
  onError: (report: {message: string} | undefined) => void;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<VideoHandle>;
}

import type {Ref} from 'react';
import type {Animated, StyleProp, ViewStyle} from 'react-native';

export interface AnimationMarker {
  /** Its frame. */
  tm: number;
  /** Its name. */
  cm: string;
}

/** A layer, a shape or a group of them. */
type AnimationPart = Record<string, unknown>;

/** An animation in the Lottie format. */
export interface AnimationFile {
  /** Number of frames. */
  op: number;
  /** Frames per second. */
  fr: number;
  /** First frame. */
  ip: number;
  /** Width and height in points. */
  w: number;
  h: number;
  /** Version of the format. */
  v: string;
  markers?: AnimationMarker[];
  assets: AnimationPart[];
  layers: AnimationPart[];
}

export interface AnimationHandle {
  /** Plays from one frame to another, also backwards, or all that is left of the animation. */
  play(startFrame?: number, endFrame?: number): void;
  /** Back to the first frame, and still. */
  reset(): void;
  pause(): void;
  /** Plays on after a pause. */
  resume(): void;
}

interface ColorFilter {
  /** Name of the layer that is painted. */
  keypath: string;
  color: string;
}

export interface AnimationProps {
  source: AnimationFile;
  /** Shows this moment, 0 to 1. Left out, it changes nothing. A moving one is followed without React. */
  progress?: number | Animated.Value;
  /** false */
  loop?: boolean;
  /** Starts by itself. false */
  autoPlay?: boolean;
  /** Stands still meanwhile, and then goes on. For animations that play as a whole. */
  isPaused?: boolean;
  /** ms that the whole animation takes; its own speed without it. */
  duration?: number;
  renderMode?: 'AUTOMATIC' | 'HARDWARE' | 'SOFTWARE';
  /** "contain" */
  resizeMode?: 'cover' | 'contain' | 'center';
  colorFilters?: ColorFilter[];
  /** On Android, for animations that are shown in their own size. */
  hasHardwareLayer?: boolean;
  /** A play has ended: by itself, or because something else took its place. */
  onFinish?: (isCancelled: boolean) => void;
  onLoaded?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  ref?: Ref<AnimationHandle>;
}

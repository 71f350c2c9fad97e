import type {Ref} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';

/** What a camera can deliver, in pixels. */
export interface CameraFormat {
  photoWidth: number;
  photoHeight: number;
  /** Null when it takes only photos. */
  videoWidth: number | null;
  videoHeight: number;
}

export interface CameraDevice {
  id: string;
  position: 'front' | 'back' | 'external' | 'unspecified';
  formats: readonly CameraFormat[];
}

export interface RecordingReports {
  /** With the path of the complete file, some time after the recording was stopped. */
  onFinish: (path: string) => void;
  /** There will be no file. */
  onError: (error: unknown) => void;
}

export interface CameraPreviewHandle {
  /** An mp4 file without sound. One recording at a time. */
  startRecording(reports: RecordingReports): void;
  /** Does nothing when none runs. */
  stopRecording(): void;
}

/** The live picture of a camera. It fills its place, mirrored for cameras on the screen's side. */
export interface CameraPreviewProps {
  device: CameraDevice;
  /** Without one the phone chooses. */
  format?: CameraFormat;
  /** While false the picture stands still and nothing can be recorded. */
  isActive: boolean;
  style?: StyleProp<ViewStyle>;
  ref?: Ref<CameraPreviewHandle>;
}

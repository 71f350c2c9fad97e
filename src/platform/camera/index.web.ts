export {CameraPreview, useCameras} from './SimulatedCamera';
export type {
  CameraDevice,
  CameraFormat,
  CameraPreviewHandle,
  CameraPreviewProps,
  RecordingReports,
} from './types';

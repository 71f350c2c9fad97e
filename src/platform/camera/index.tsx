import {useImperativeHandle, useMemo, useRef} from 'react';
import {
  Camera,
  CommonResolutions,
  type Recorder,
  type CameraDevice as SystemCamera,
  useCameraDevices,
  useVideoOutput,
} from 'react-native-vision-camera';
import {createRecordingPath} from './recordingPaths';
import type {CameraDevice, CameraPreviewProps, RecordingReports} from './types';

export type {
  CameraDevice,
  CameraFormat,
  CameraPreviewHandle,
  CameraPreviewProps,
  RecordingReports,
} from './types';

const describe = (camera: SystemCamera): CameraDevice => {
  // The phone combines any size of a video with any size of a photo.
  const [photo] = camera
    .getSupportedResolutions('photo')
    .sort((a, b) => a.width * a.height - b.width * b.height);
  return {
    id: camera.id,
    position: camera.position,
    formats: camera.getSupportedResolutions('video').map(({width, height}) => ({
      photoWidth: photo?.width ?? 0,
      photoHeight: photo?.height ?? 0,
      videoWidth: width,
      videoHeight: height,
    })),
  };
};

/** None until the phone has listed them. */
export function useCameras(): CameraDevice[] {
  const cameras = useCameraDevices();
  return useMemo(() => cameras.map(describe), [cameras]);
}

export function CameraPreview({device, format, isActive, style, ref}: CameraPreviewProps) {
  const camera = useCameraDevices().find(({id}) => id === device.id);
  const targetResolution = useMemo(
    () =>
      format?.videoWidth
        ? {width: format.videoWidth, height: format.videoHeight}
        : CommonResolutions.FHD_16_9,
    [format],
  );
  const video = useVideoOutput({targetResolution, enableAudio: false, fileType: 'mp4'});
  const recorder = useRef<Promise<Recorder | undefined>>(undefined);

  useImperativeHandle(ref, () => {
    const record = async ({onFinish, onError}: RecordingReports) => {
      try {
        const newRecorder = await video.createRecorder({filePath: createRecordingPath()});
        await newRecorder.startRecording(onFinish, onError);
        return newRecorder;
      } catch (error) {
        onError(error);
        return undefined;
      }
    };
    return {
      startRecording: reports => {
        recorder.current = record(reports);
      },
      stopRecording: () => {
        const running = recorder.current;
        recorder.current = undefined;
        // Fails when the recording has ended by itself, which its reports have told.
        running?.then(started => started?.stopRecording()).catch(() => {});
      },
    };
  }, [video]);

  return camera ? (
    <Camera
      device={camera}
      isActive={isActive}
      outputs={[video]}
      resizeMode="cover"
      style={style}
    />
  ) : null;
}

import {useImperativeHandle, useMemo, useRef} from 'react';
import {StyleSheet, View} from 'react-native';
import {
  Camera,
  CommonResolutions,
  type Recorder,
  type CameraDevice as SystemCamera,
  useCameraDevices,
  useVideoOutput,
} from 'react-native-vision-camera';
import {isAndroidFrom} from '../phone/isAndroidFrom';
import {areRecordingsMirrored} from './mirroring';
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
    const record = async (onEnd: (path: string) => void, onError: RecordingReports['onError']) => {
      try {
        const path = createRecordingPath();
        const newRecorder = await video.createRecorder({filePath: path});
        await newRecorder.startRecording(() => onEnd(path), onError);
        return newRecorder;
      } catch (error) {
        onError(error);
        return undefined;
      }
    };
    return {
      startRecording: ({onFinish, onError}) => {
        const running = record(path => {
          // Androids deliver what there is when another app takes the camera.
          if (recorder.current === running) {
            onError(new Error('The camera has stopped by itself'));
          } else {
            onFinish(path);
          }
        }, onError);
        recorder.current = running;
      },
      stopRecording: () => {
        const running = recorder.current;
        recorder.current = undefined;
        // Fails when the recording has ended by itself, which its reports have told.
        running?.then(started => started?.stopRecording()).catch(() => {});
      },
    };
  }, [video]);

  // The same at every drawing: the library would turn the film again while it is being made.
  const outputs = useMemo(() => [video], [video]);
  const isMirrored = areRecordingsMirrored();
  // Users always want to see a mirror. Since Android 13 the live picture is mirrored only where the film
  // is; before, the one of a camera on the screen's side always was.
  const isTurned = !isMirrored && device.position === 'front' && isAndroidFrom(13);
  return camera ? (
    <View style={[style, isTurned && styles.turned]}>
      <Camera
        device={camera}
        // The other view of Androids can't be turned.
        implementationMode="compatible"
        isActive={isActive}
        mirrorMode={isMirrored ? 'on' : 'off'}
        outputs={outputs}
        resizeMode="cover"
        style={StyleSheet.absoluteFill}
      />
    </View>
  ) : null;
}

const styles = StyleSheet.create({turned: {transform: [{scaleX: -1}]}});

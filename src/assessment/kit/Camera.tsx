import {type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {hideFromRecordings} from '@/components/common/Text';
import {type QAEvent, QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {
  type CameraDevice,
  type CameraFormat,
  CameraPreview,
  type CameraPreviewHandle,
  useCameras,
} from '@/platform/camera';
import {phone} from '@/platform/phone';
import {Logger} from '@/services/logger/Logger';
import {useNewest} from '@/utils/useNewest';
import {saveToGallery} from '../upload/recordings';
import {checkCameraPermissions, maySaveToGallery} from './permissions';

/** Says of what a recording is. It is made at its start: the file can come when another set is on. */
export interface RecordingNote {
  testKey: string;
  /** Within the test. */
  setIndex: number;
  /** There is no film of the whole set: the recording was stopped before its end, or has failed. */
  isInterrupted: boolean;
}

export interface CameraRef {
  /** The note comes back with the file. While there is no picture, nothing can be recorded. */
  startRecording(note: RecordingNote): void;
  stopRecording(): void;
}

export interface CameraProps {
  ref?: Ref<CameraRef>;
  /** While false the picture stands still. */
  isActive: boolean;
  onPermissionsDenied?: () => void;
  onRecordingStart?: (note: RecordingNote) => void;
  /** With the path of the complete file, some time after the recording was stopped. */
  onRecordingFinish?: (path: string, note: RecordingNote) => void;
  /** No file will come. */
  onRecordingFail?: (note: RecordingNote) => void;
}

const getArea = ({photoWidth, photoHeight, videoWidth, videoHeight}: CameraFormat): number =>
  photoWidth * photoHeight + (videoWidth ?? 0) * videoHeight;

/** Puts the largest first. */
export const sortFormatsByResolution = (a: CameraFormat, b: CameraFormat): number =>
  getArea(b) - getArea(a);

/** The smallest, which is large enough for the analysis and uploads soonest. iPhones choose by themselves. */
const chooseFormat = ({formats}: CameraDevice): CameraFormat | undefined =>
  phone.os === 'android'
    ? formats
        .filter(({videoWidth}) => videoWidth !== null)
        .sort(sortFormatsByResolution)
        .at(-1)
    : undefined;

const log = (event: QAEvent, text: string) =>
  Logger.log(LogSeverity.INFO, LogTag.CAMERA, event, text);

/** The live picture of the camera that looks at the user. It films without sound. */
export function Camera({
  ref,
  isActive,
  onPermissionsDenied,
  onRecordingStart,
  onRecordingFinish,
  onRecordingFail,
}: CameraProps) {
  const [isAllowed, setIsAllowed] = useState(false);
  const maySave = useRef(false);
  const preview = useRef<CameraPreviewHandle>(null);
  /** What films at the moment. It can still be stopped when the picture has gone. */
  const filming = useRef<CameraPreviewHandle>(null);
  const newest = useNewest({onRecordingFinish, onRecordingFail});

  const askForPermissions = useEffectEvent(async (isShown: () => boolean) => {
    log(QAEvents.CAMERA_PERMISSION_REQUEST_START, 'info: going to request camera permissions');
    const isGranted = await checkCameraPermissions();
    log(
      QAEvents.CAMERA_PERMISSION_REQUEST_END,
      `info: request for permission complete, isPermissionGranted: ${isGranted}`,
    );
    if (!isShown()) {
      return;
    }
    setIsAllowed(isGranted);
    if (isGranted) {
      // The user has been asked before. A question would lie over the countdown.
      maySave.current = await maySaveToGallery();
    } else {
      onPermissionsDenied?.();
    }
  });
  useEffect(() => {
    let isShown = true;
    void askForPermissions(() => isShown);
    return () => {
      isShown = false;
    };
  }, []);

  useEffect(() => () => filming.current?.stopRecording(), []);

  const record = (camera: CameraPreviewHandle, note: RecordingNote) =>
    camera.startRecording({
      onFinish: path => {
        // First, so that whoever discards the file waits for the copy.
        if (maySave.current) {
          saveToGallery(path);
        }
        newest.current.onRecordingFinish?.(path, note);
      },
      onError: error => {
        note.isInterrupted = true;
        Logger.log(LogSeverity.ERROR, LogTag.CAMERA, QAEvents.RECORDING_ERROR, `error: ${error}`);
        newest.current.onRecordingFail?.(note);
      },
    });

  useImperativeHandle(ref, () => ({
    startRecording: note => {
      filming.current = preview.current;
      if (filming.current) {
        record(filming.current, note);
        onRecordingStart?.(note);
        log(QAEvents.RECORDING_SUCCESS, 'recording start success');
      } else {
        note.isInterrupted = true;
      }
    },
    stopRecording: () => filming.current?.stopRecording(),
  }));

  const cameras = useCameras();
  const camera = cameras.find(({position}) => position === 'front') ?? cameras[0];
  return isAllowed && camera ? (
    // Without `collapsable` Android would have no view to hide.
    <View collapsable={false} ref={hideFromRecordings} style={StyleSheet.absoluteFill}>
      <CameraPreview
        device={camera}
        format={chooseFormat(camera)}
        isActive={isActive}
        ref={preview}
        style={StyleSheet.absoluteFill}
      />
    </View>
  ) : null;
}

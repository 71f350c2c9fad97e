import {type SyntheticEvent, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {simulatedFiles} from '../simulatedFiles';
import {simulatedPhone} from '../simulatedPhone';
import {createRecordingPath} from './recordingPaths';
import type {CameraDevice, CameraPreviewProps, RecordingReports} from './types';

/** Phones list the camera at their back first. */
const CAMERAS: CameraDevice[] = (['back', 'front'] as const).map(position => ({
  id: position,
  position,
  formats: [
    {photoWidth: 4032, photoHeight: 3024, videoWidth: 1920, videoHeight: 1080},
    {photoWidth: 4032, photoHeight: 3024, videoWidth: 640, videoHeight: 480},
    {photoWidth: 640, photoHeight: 480, videoWidth: null, videoHeight: 0},
  ],
}));

export const useCameras = (): CameraDevice[] => CAMERAS;

/** Somebody who moves before the camera, for as long as it films. */
const PERSON = `${simulatedPhone.worldUrl}/media/livingRoom.mp4`;
/** When the person has taken a breath and is about to squat, in seconds of the film. */
const BREATH_END = {from: 2.6, to: 3.2};
const MP4 = 'video/mp4';

interface Recording {
  stop: () => Promise<Uint8Array<ArrayBuffer>>;
}

/** What the camera sees, as the browser's own recorder writes it. */
function recordStream(stream: MediaStream): Recording {
  const pieces: Blob[] = [];
  const recorder = new MediaRecorder(new MediaStream(stream.getVideoTracks()), {
    mimeType: MediaRecorder.isTypeSupported(MP4) ? MP4 : 'video/webm',
    videoBitsPerSecond: 1_000_000,
  });
  recorder.ondataavailable = ({data}) => pieces.push(data);
  recorder.start();
  return {
    stop: () =>
      new Promise((resolve, reject) => {
        recorder.onstop = () =>
          new Blob(pieces)
            .arrayBuffer()
            .then(content => resolve(new Uint8Array(content)))
            .catch(reject);
        recorder.stop();
      }),
  };
}

/** Tests see no picture: their files say from when to when they were filmed. */
function recordTimes(): Recording {
  const start = Date.now();
  return {
    stop: async () =>
      new TextEncoder().encode(`filmed from ${start} to ${Date.now()}`) as Uint8Array<ArrayBuffer>,
  };
}

export function CameraPreview({device, isActive, style, ref}: CameraPreviewProps) {
  const picture = useRef<HTMLVideoElement>(null);
  const [webcam, setWebcam] = useState<MediaStream>();
  const recording = useRef<{reports: RecordingReports; running: Recording}>(undefined);
  const wantsWebcam = simulatedPhone.switches.camera === 'webcam';

  useEffect(() => {
    if (!wantsWebcam) {
      return;
    }
    let isShown = true;
    let stream: MediaStream | undefined;
    const end = () => {
      for (const track of stream?.getTracks() ?? []) {
        track.stop();
      }
    };
    navigator.mediaDevices.getUserMedia({video: true}).then(
      opened => {
        stream = opened;
        if (isShown) {
          setWebcam(opened);
        } else {
          end();
        }
      },
      // Without a webcam the phone films the person.
      () => {},
    );
    return () => {
      isShown = false;
      end();
    };
  }, [wantsWebcam]);

  useEffect(() => {
    const video = picture.current;
    if (!video || typeof video.play !== 'function') {
      return;
    }
    if (webcam) {
      video.srcObject = webcam;
    }
    if (isActive) {
      video.play().catch(() => {});
    } else {
      video.pause();
    }
  }, [isActive, webcam]);

  /** Whoever isn't filmed yet stands and waits. */
  const keepStanding = ({currentTarget: video}: SyntheticEvent<HTMLVideoElement>) => {
    const {currentTime} = video;
    if (!recording.current && currentTime > BREATH_END.from && currentTime < BREATH_END.to) {
      video.currentTime = 0;
    }
  };

  useImperativeHandle(ref, () => ({
    startRecording: reports => {
      if (simulatedPhone.switches.recordings === 'fail') {
        reports.onError(new Error('The camera is in use'));
        return;
      }
      const stream = picture.current?.captureStream?.();
      recording.current = {reports, running: stream ? recordStream(stream) : recordTimes()};
    },
    stopRecording: () => {
      const ended = recording.current;
      recording.current = undefined;
      if (!ended) {
        return;
      }
      const path = createRecordingPath();
      const {recordingDelay} = simulatedPhone.switches;
      ended.running
        .stop()
        .then(async content => {
          await simulatedFiles.write(path, content);
          setTimeout(() => ended.reports.onFinish(path), recordingDelay);
        })
        .catch(ended.reports.onError);
    },
  }));

  return (
    <View style={[styles.frame, style]}>
      <video
        crossOrigin="anonymous"
        loop
        muted
        onTimeUpdate={webcam ? undefined : keepStanding}
        playsInline
        ref={picture}
        src={webcam ? undefined : PERSON}
        style={device.position === 'front' ? styles.mirrored : styles.picture}
      />
    </View>
  );
}

// So the person stands in the outline of the position check.
const picture = {
  width: '100%',
  height: '100%',
  objectFit: 'cover',
  objectPosition: 'top',
} as const;

const styles = StyleSheet.create({
  frame: {overflow: 'hidden'},
  picture,
  mirrored: {...picture, transform: 'scaleX(-1)'},
});

import {act, render} from '@testing-library/react-native';
import {createRef} from 'react';
import type {CameraViewProps} from 'react-native-vision-camera';
import {phone} from '@/platform/phone';
import {CameraPreview, type CameraPreviewHandle} from '.';
import {areRecordingsMirrored} from './mirroring';

let mockShown: CameraViewProps | undefined;
/** The camera delivers what it has filmed. */
let mockDeliver = () => {};

// The library needs its native half already when it loads.
jest.mock('react-native-vision-camera', () => {
  const cameras = [{id: 'front', position: 'front'}];
  const recorder = {
    startRecording: async (onFinish: () => void) => {
      mockDeliver = onFinish;
    },
    stopRecording: async () => mockDeliver(),
  };
  const output = {createRecorder: async () => recorder};
  return {
    Camera: (props: CameraViewProps) => {
      mockShown = props;
      return null;
    },
    CommonResolutions: {},
    useCameraDevices: () => cameras,
    useVideoOutput: () => output,
  };
});

const front = {id: 'front', position: 'front', formats: []} as const;

test('only a film that the app has ended counts, and it is mirrored as the service is told', async () => {
  const camera = createRef<CameraPreviewHandle>();
  await render(<CameraPreview device={front} isActive ref={camera} />);
  expect(mockShown?.mirrorMode).toBe(areRecordingsMirrored() ? 'on' : 'off');

  const ends: string[] = [];
  const film = () =>
    act(async () =>
      camera.current?.startRecording({
        onFinish: () => ends.push('film'),
        onError: () => ends.push('failure'),
      }),
    );
  await film();
  mockDeliver();
  await film();
  await act(async () => camera.current?.stopRecording());
  expect(ends).toEqual(['failure', 'film']);
});

// Before Android 13 the library leaves the live picture as the phone mirrors it.
test.each([
  ['12', false],
  ['13', true],
])('on Android %s users see themselves in a mirror', async (systemVersion, isTurnedByApp) => {
  jest.replaceProperty(phone, 'systemVersion', systemVersion);
  const {toJSON} = await render(<CameraPreview device={front} isActive />);
  const isTurned = JSON.stringify(toJSON()).includes('"scaleX":-1');
  expect(isTurned).toBe(phone.os === 'android' && isTurnedByApp);
});

import {render} from '@testing-library/react-native';
import type {CameraPreviewProps} from '@/platform/camera';
import {permissions} from '@/platform/permissions';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {uxcamSdk} from '@/platform/uxcam/index.web';
import {Camera} from './Camera';

/** What the phone was asked to show. */
let shown: CameraPreviewProps | undefined;
jest.mock('@/platform/camera', () => ({
  ...jest.requireActual('@/platform/camera'),
  CameraPreview: (props: CameraPreviewProps) => {
    shown = props;
    return null;
  },
}));

beforeEach(() => {
  simulatedPhone.reset();
  shown = undefined;
});

test.each([
  ['android', 640],
  ['ios', undefined],
] as const)(
  'on %s the front camera films, as small as the app or the phone chooses',
  async (os, width) => {
    simulatedPhone.turn({os});
    await permissions.request('camera');
    await render(<Camera isActive />);
    expect(shown?.device.position).toBe('front');
    expect(shown?.format?.videoWidth).toBe(width);
  },
);

test('nothing is shown when the user does not allow it', async () => {
  const onPermissionsDenied = jest.fn();
  await render(<Camera isActive onPermissionsDenied={onPermissionsDenied} />);
  expect([shown, onPermissionsDenied.mock.calls.length]).toEqual([undefined, 1]);
});

test('recordings of the session don’t show the user', async () => {
  uxcamSdk.calls = [];
  await permissions.request('camera');
  await render(<Camera isActive />);
  expect(uxcamSdk.calls).toEqual([{call: 'occludeSensitiveView', args: []}]);
});

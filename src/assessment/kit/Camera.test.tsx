import {render} from '@testing-library/react-native';
import type {CameraPreviewProps} from '@/platform/camera';
import {permissions} from '@/platform/permissions';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {uxcamSdk} from '@/platform/uxcam/index.web';
import {Camera} from './Camera';
import {checkGalleryPermissions} from './permissions';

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

test('whoever films is asked nothing', async () => {
  simulatedPhone.turn({os: 'android', systemVersion: '10'});
  await permissions.request('camera');
  await render(<Camera isActive />);
  expect(await permissions.check('writeExternalStorage')).toBe('denied');
});

test('recordings of the session don’t show the user', async () => {
  uxcamSdk.calls = [];
  await permissions.request('camera');
  await render(<Camera isActive />);
  expect(uxcamSdk.calls).toEqual([{call: 'occludeSensitiveView', args: []}]);
});

test.each([
  ['12', false, false],
  ['12', true, true],
  ['13', false, true],
])(
  'Android %s, asked for the gallery, answers %p: allowed is %p',
  async (systemVersion, grantsPermissions, isAllowed) => {
    simulatedPhone.turn({os: 'android', systemVersion, grantsPermissions});
    expect(await checkGalleryPermissions()).toBe(isAllowed);
  },
);

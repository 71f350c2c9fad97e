import {device} from '../device';
import {permissions} from './index';

test("each system has permissions that the other doesn't know", async () => {
  const [known, unknown] =
    device.os === 'ios'
      ? (['bluetooth', 'bluetoothScan'] as const)
      : (['bluetoothScan', 'bluetooth'] as const);
  expect(await permissions.check(known)).toBe('denied');
  expect(await permissions.request(known)).toBe('blocked');
  expect(await permissions.request(unknown)).toBe('unavailable');
});

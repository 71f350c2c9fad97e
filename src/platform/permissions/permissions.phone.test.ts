import {NativeModules} from 'react-native';
import {phone} from '../phone';
import {permissions} from './index';

test('the exact location is asked for together with the approximate one', async () => {
  const requestMultiple = jest.spyOn(NativeModules.RNPermissions, 'requestMultiple');
  const answer = await permissions.request('fineLocation');
  expect(answer).toBe(phone.os === 'ios' ? 'unavailable' : 'blocked');
  expect(requestMultiple).toHaveBeenCalledTimes(phone.os === 'ios' ? 0 : 1);
});

test("each system has permissions that the other doesn't know", async () => {
  const [known, unknown] =
    phone.os === 'ios'
      ? (['bluetooth', 'bluetoothScan'] as const)
      : (['bluetoothScan', 'bluetooth'] as const);
  expect(await permissions.check(known)).toBe('denied');
  expect(await permissions.request(known)).toBe('blocked');
  expect(await permissions.request(unknown)).toBe('unavailable');
});

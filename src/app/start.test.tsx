import {passTime} from '@simulator/testing/passTime';
import {startStores} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, render, screen} from '@testing-library/react-native';
import {remoteConfig} from '@/platform/remoteConfig';
import {SimulatedDisk} from '@/platform/simulatedDisk';
import {type PhoneSwitches, simulatedPhone} from '@/platform/simulatedPhone';
import {navigationRef} from '@/services/navigation/navigationRef';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {OrvelloAuthStore} from '@/stores/auth/OrvelloAuthStore';
import {RootStore} from '@/stores/RootStore';
import {StoreContext} from '@/stores/useStore';
import {Stats} from './navigation/screens';
import {Start} from './Start';

testWorld.renewForEachTest();

/** An earlier run, in which Paula has signed in. */
const useAppAsPaula = async () => {
  const store = await startStores();
  if (store.authStore instanceof OrvelloAuthStore) {
    await inTime(store.authStore.signin({email: 'paula@example.com', password: 'Upright-1'}));
  }
  await inTime(store.userStore.initUser());
  store.stop();
};

const cutEveryEntry = () => {
  for (const area of ['store', 'secure', 'remote-config']) {
    const disk = new SimulatedDisk(area);
    for (const key of disk.keys) {
      const text = disk.read(key) ?? '';
      disk.write(key, text.slice(0, text.length / 2));
    }
  }
};

const leaveFieldsOfAnotherType = () => {
  const disk = new SimulatedDisk('store');
  const spoil = (record: object) => ({...record, features: 5, pairedDevices: 'text', email: {}});
  const {currentUser} = JSON.parse(disk.read('UserStore') ?? '');
  disk.write('UserStore', JSON.stringify({currentUser: spoil(currentUser)}));
  disk.write('USER_STORAGE_KEY', JSON.stringify(spoil(currentUser)));
  stopEveryAnswer();
};

const stopEveryAnswer = () => {
  testWorld.faults['*'] = {isStalled: true};
  jest.spyOn(remoteConfig, 'fetch').mockReturnValue(new Promise(() => {}));
};

test.each([
  ['a server that answers nothing', stopEveryAnswer, 'Welcome Paula'],
  ['fields of another type in the stored record', leaveFieldsOfAnotherType, 'Welcome Paula'],
  ['every stored entry cut off in the middle', cutEveryEntry, 'Create account'],
])('a start with %s ends on a page that can be used', async (_, breakSomething, text) => {
  await useAppAsPaula();
  breakSomething();
  await render(
    <StoreContext value={new RootStore()}>
      <Start />
    </StoreContext>,
  );
  await passTime(12_000);
  screen.getByText(text);
  await act(() => screen.unmount());
});

test.each<[string, Partial<PhoneSwitches>, Partial<PhoneSwitches>]>([
  ['a key store that refuses', {secureStore: 'unreadable'}, {secureStore: 'works'}],
  [
    'an iPhone that nobody has unlocked yet',
    {isUnlocked: false, appState: 'background'},
    {isUnlocked: true, appState: 'active'},
  ],
])('a start on %s shows the signed-in app as soon as it can', async (_, trouble, end) => {
  await useAppAsPaula();
  simulatedPhone.turn(trouble);
  await render(
    <StoreContext value={new RootStore()}>
      <Start />
    </StoreContext>,
  );
  await passTime(20_000);
  expect(screen.queryByText('Welcome Paula')).toBeNull();
  await act(() => simulatedPhone.turn(end));
  await passTime(12_000);
  screen.getByText('Welcome Paula');
  await act(() => screen.unmount());
});

test('the pages one tap away from the home page load behind the splash', async () => {
  await useAppAsPaula();
  const load = jest.spyOn(Stats, 'load');
  await render(
    <StoreContext value={new RootStore()}>
      <Start />
    </StoreContext>,
  );
  await passTime(5000);
  expect(screen.queryByText('Welcome Paula')).toBeNull();
  expect(load).toHaveBeenCalled();
  await act(() => screen.unmount());
});

test('nothing goes on once the app has ended', async () => {
  await useAppAsPaula();
  await render(
    <StoreContext value={new RootStore()}>
      <Start />
    </StoreContext>,
  );
  await passTime(12_000);
  // Whoever waited for the navigation sees that it stands.
  await passTime(100);
  await act(() => screen.unmount());
  // What was under way may end.
  await passTime(60_000);
  expect(jest.getTimerCount()).toBe(0);
});

test('while Android draws the app anew, only one of its roots has it', async () => {
  await useAppAsPaula();
  const root = (
    <StoreContext value={new RootStore()}>
      <Start />
    </StoreContext>
  );
  const old = await render(root);
  await passTime(12_000);
  const anew = await render(root);
  await passTime(12_000);
  expect(anew.queryByText('Welcome Paula')).toBeNull();
  await act(() => old.unmount());
  await passTime(12_000);
  anew.getByText('Welcome Paula');
  expect(navigationRef.isReady()).toBe(true);
  await act(() => simulatedPhone.turn({network: 'offline'}));
  expect(MobileDevice.isConnectedToInternet).toBe(false);
  await act(() => anew.unmount());
});

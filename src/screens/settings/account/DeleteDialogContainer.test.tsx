import {openPages, Pages} from '@simulator/testing/openPages';
import {passTime} from '@simulator/testing/passTime';
import {signIn, startAs, startStores} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {UNSYNCED_API_REQUESTS} from '@/constants/storageKeys';
import {keyValueStore} from '@/platform/keyValueStore';
import {localAuthentication} from '@/platform/localAuthentication';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import type {RootStore} from '@/stores/RootStore';
import {useStore} from '@/stores/useStore';
import {sleep} from '@/utils/sleep';
import {DeleteDialogContainer} from './DeleteDialogContainer';

testWorld.renewForEachTest();

const PAULA = 'paula@example.com';
const REQUEST = 'DELETE /user';
const onError = jest.fn();
let store: RootStore;

const Page = () => <DeleteDialogContainer onError={onError} userStore={useStore().userStore} />;

beforeEach(async () => {
  onError.mockClear();
  store = await startAs(PAULA);
  await openPages(store, <Pages.Screen component={Page} name="MyAccount" />);
});

const press = async (role: 'button' | 'radio', name: string) => {
  await fireEvent.press(screen.getAllByRole(role, {name}).at(-1) ?? fail(name));
  await passTime(700);
};
const fail = (name: string): never => {
  throw new Error(`No ${name}`);
};
const askForDeletion = async () => {
  await press('button', 'Delete my account');
  await press('button', 'Yes, Delete');
  await press('radio', 'Other');
  await press('button', 'Delete my account');
};
const isStored = async () => {
  const keys = await keyValueStore.getAllKeys();
  const texts = await Promise.all(keys.map(key => keyValueStore.getItem(key)));
  return texts.join().includes(PAULA);
};

test('whoever can’t open the phone deletes nothing, and a later change of mind counts', async () => {
  simulatedPhone.turn({lock: 'stays shut'});
  await askForDeletion();
  expect(screen.getByText('Authentication failed')).toBeTruthy();
  simulatedPhone.turn({lock: 'opens'});
  testWorld.faults[REQUEST] = {status: 500};
  await press('button', 'Try again');
  await press('button', 'Delete my account');
  expect(onError).toHaveBeenCalledTimes(1);

  testWorld.faults = {};
  await press('button', 'Delete my account');
  await press('button', 'Yes, Delete');
  await press('button', 'Close');
  await passTime(1000);
  expect(testWorld.count(REQUEST)).toBe(1);
  expect(store.userStore.currentUser?.email).toBe(PAULA);
});

test('an account stays when its owner closes the sheet before the phone has answered', async () => {
  jest
    .spyOn(localAuthentication, 'isAvailable')
    .mockImplementation(() => sleep(3000).then(() => false));
  await askForDeletion();
  await press('button', 'Close');
  await passTime(5000);
  expect(testWorld.count(REQUEST)).toBe(0);
});

test('a late answer leaves the next person signed in', async () => {
  testWorld.faults[REQUEST] = {delay: 8000};
  simulatedPhone.turn({lock: 'none'});
  await askForDeletion();
  await act(() => inTime(store.userStore.clearUserdata()));
  await act(() => signIn(store, 'olivia@example.com'));
  await passTime(20_000);
  expect(store.authStore.jwt).toBeTruthy();
  store = await startStores(5000);
  expect(store.authStore.jwt).toBeTruthy();
});

test.each([
  ['has had time to read it', () => passTime(5000)],
  ['puts the app away', () => simulatedPhone.turn({appState: 'background'})],
  ['leaves the page', () => screen.unmount()],
])('an account is gone from server and phone as soon as the user %s', async (_, leave) => {
  simulatedPhone.turn({lock: 'none'});
  await askForDeletion();
  expect(screen.getByText(/^Your account has been/)).toBeTruthy();
  expect(store.userStore.currentUser?.email).toBe(PAULA);
  await leave();
  await passTime(500);
  expect(store.userStore.currentUser).toBeNull();
  expect(store.authStore.jwt).toBeNull();
  expect(() => testWorld.account(PAULA)).toThrow();
  expect(await isStored()).toBe(false);
});

test('when the server’s answer gets lost, the next refusal clears the phone', async () => {
  const userId = String(store.userStore.currentUser?.userId);
  await AsyncStorage.set(UNSYNCED_API_REQUESTS, {1: {userId, data: PAULA}});
  testWorld.faults[REQUEST] = {isAnswerLost: true};
  await askForDeletion();
  expect(onError).toHaveBeenCalledTimes(1);
  expect(await isStored()).toBe(true);
  screen.unmount();
  store = await startStores(5000);
  expect(store.authStore.jwt).toBeNull();
  expect(await isStored()).toBe(false);
});

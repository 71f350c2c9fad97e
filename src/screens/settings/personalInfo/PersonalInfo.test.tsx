/*
 * Runs the personal information page against a simulated account and phone, from the tap on a
 * field to the record that the account ends up with. The helpers open the page and raise the
 * weight by one step; simulated time must pass after an action before its effects can be checked.
 */
import {openPages, Pages} from '@simulator/testing/openPages';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {fireEvent, screen} from '@testing-library/react-native';
import {simulatedPhone} from '@/platform/simulatedPhone';
import type {RootStore} from '@/stores/RootStore';
import {PersonalInfo} from './PersonalInfo';

testWorld.renewForEachTest();

const press = async (name: string | RegExp) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await passTime(700);
};

const open = async (store: RootStore) => {
  await openPages(store, <Pages.Screen component={PersonalInfo} name="PersonalInfo" />);
};
const addToWeight = async () => {
  await press(/^Your current weight/);
  const slider = screen.getByRole('adjustable');
  // One step is one kilogram whatever unit is shown: the slider starts at 70 without a weight, and
  // 71 kg is about 156.5 lbs, shown as 157.
  await fireEvent(slider, 'accessibilityAction', {nativeEvent: {actionName: 'increment'}});
  await press('OK');
};

test('saving sends what the user has told, and makes up neither a birthday nor a gender', async () => {
  await open(await startAs('peter@example.com'));
  await addToWeight();
  expect(screen.getByText('157 lbs')).toBeTruthy();
  await press('Save');

  const {user, config} = testWorld.account('peter@example.com');
  expect(user).toMatchObject({weight: 71});
  // Accepts a missing field as well as null; only an invented value fails.
  expect(user.dt_bd ?? null).toBeNull();
  expect(user.gender ?? null).toBeNull();
  expect(config).toMatchObject({unit_weight: 'lbs', unit_height: 'cm'});
});

test('what was not touched here stays as another phone has changed it meanwhile', async () => {
  const store = await startAs('paula@example.com');
  const {user} = testWorld.account('paula@example.com');
  await open(store);
  Object.assign(user, {height: 171});
  void store.userStore.refreshUser();
  await passTime(1000);

  simulatedPhone.turn({network: 'offline'});
  await addToWeight();
  await press('Save');
  // Changed on the account while the save still waits for the network. If the save sent untouched
  // fields too, it would overwrite these.
  Object.assign(user, {dt_bd: '1989-04-12', gender: 'male'});
  await passTime(61_000);
  simulatedPhone.turn({network: 'online'});
  await passTime(5000);
  expect(user).toMatchObject({weight: 69, height: 171, dt_bd: '1989-04-12', gender: 'male'});
});

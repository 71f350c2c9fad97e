import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {freeze} from '@simulator/testing/freeze';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {signIn} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {Analytics} from '@/services/analytics/Analytics';
import {navigationRef} from '@/services/navigation/navigationRef';
import {SitStand} from './SitStand';
import {StandupReminderModal} from './StandupReminderModal';
import {StandupReminderRootEffect} from './StandupReminderRootEffect';

testWorld.renewForEachTest();

const MINUTE = 60_000;
const Page = () => null;
const Root = createTestStack();

const openTab = (sensor: Parameters<typeof openWithSensor>[1] = {}) =>
  openWithSensor(
    <>
      <StandupReminderRootEffect />
      <NavigationContainer ref={navigationRef}>
        <Root.Navigator>
          <Root.Screen component={SitStand} name="SitStand" />
          <Root.Screen component={Page} name="StandSitOnboarding" />
          <Root.Screen component={Page} name="SettingsStack" />
          <Root.Screen component={Page} name="VexaAssessment" />
          <Root.Screen component={StandupReminderModal} name="StandupReminderModal" />
        </Root.Navigator>
      </NavigationContainer>
    </>,
    sensor,
  );

/** Reminds after a quarter of an hour. */
const openTabWithShortTime = async () => {
  const opened = await openTab();
  await act(() => opened.store.sitStandStore.setSettings({reminderThresholds: [15]}));
  return opened;
};

const isReminded = () => navigationRef.getCurrentRoute()?.name === 'StandupReminderModal';

test('who sits for half an hour is reminded on any page, until they have walked a little', async () => {
  const {sensor} = await openTab();
  // The first visit.
  expect(navigationRef.getCurrentRoute()?.name).toBe('StandSitOnboarding');
  const sendEvent = jest.spyOn(Analytics, 'sendEvent');
  const countReports = (what: string) =>
    sendEvent.mock.calls.filter(([name]) => name === `kindra_inactivity_alert_${what}`).length;

  await passTime(31 * MINUTE);
  expect(isReminded()).toBe(true);
  expect(screen.getByText(/more than 30 minutes/)).toBeTruthy();
  await act(() => sensor.turn({activity: 'walking'}));
  await passTime(20_000);
  expect(isReminded()).toBe(true);
  await passTime(20_000);
  expect(isReminded()).toBe(false);
  expect([countReports('triggered'), countReports('dismissed')]).toEqual([1, 1]);
});

test('the reminder has gone when somebody comes back who walked without the phone', async () => {
  const {store, sensor} = await openTab();
  await passTime(31 * MINUTE);
  await act(() => sensor.turn({place: 'away', activity: 'walking'}));
  await passTime(5 * MINUTE);
  expect(isReminded()).toBe(true);
  await act(() => sensor.turn({activity: 'sitting'}));
  await passTime(MINUTE);
  await act(() => sensor.turn({place: 'near'}));
  await act(() => inTime(store.peripheralStore.connectWithRetries(), 60_000));
  expect(isReminded()).toBe(false);
  expect(store.sitStandStore.uiState.sittingTimerMs).toBeGreaterThan(MINUTE);
});

test('in the morning nobody has to stand up because the sensor was switched off at night', async () => {
  const {store, sensor} = await openTabWithShortTime();
  await passTime(16 * MINUTE);
  expect(isReminded()).toBe(true);
  await freeze(10 * MINUTE, () => sensor.turn({isOn: false}));
  await passTime(1000);
  expect(isReminded()).toBe(false);
  await act(() => sensor.turn({isOn: true}));
  await act(() => inTime(store.peripheralStore.connectWithRetries(), 60_000));
  await passTime(16 * MINUTE);
  expect(isReminded()).toBe(true);
});

test('a sensor on its charger reminds nobody, and then counts from when it is worn again', async () => {
  const {store, sensor} = await openTabWithShortTime();
  const sendEvent = jest.spyOn(Analytics, 'sendEvent');
  await passTime(16 * MINUTE);
  await act(() => sensor.turn({charger: 'charging'}));
  await passTime(1000);
  expect(isReminded()).toBe(false);
  await passTime(16 * MINUTE);
  await act(() => sensor.turn({place: 'away'}));
  await passTime(16 * MINUTE);
  await act(() => sensor.turn({place: 'near'}));
  await act(() => inTime(store.peripheralStore.connectWithRetries(), 60_000));
  await act(() => sensor.turn({charger: 'none'}));
  await passTime(14 * MINUTE);
  const reminders = sendEvent.mock.calls.filter(
    ([name]) => name === 'kindra_inactivity_alert_triggered',
  );
  expect(reminders).toHaveLength(1);
  await passTime(2 * MINUTE);
  expect(isReminded()).toBe(true);
});

test('who exercises is told to stand up neither then nor right afterwards, but later on', async () => {
  const {store} = await openTabWithShortTime();
  await act(async () => store.carePlanStore.setWorkoutOpen(true));
  await passTime(16 * MINUTE);
  expect(isReminded()).toBe(false);
  await act(async () => store.carePlanStore.setWorkoutOpen(false));
  await passTime(MINUTE);
  expect(isReminded()).toBe(false);
  await passTime(15 * MINUTE);
  expect(isReminded()).toBe(true);
});

test('no reminder covers a filmed assessment', async () => {
  const {store} = await openTab();
  await act(async () => navigationRef.navigate('VexaAssessment'));
  await act(async () => store.sitStandStore.debugSetSittingTimerToThreshold());
  expect(isReminded()).toBe(false);
});

test('a page that was opened above the reminder stays when the user walks', async () => {
  const {sensor} = await openTab();
  await passTime(31 * MINUTE);
  await act(async () => navigationRef.navigate('SettingsStack'));
  await act(() => sensor.turn({activity: 'walking'}));
  await passTime(40_000);
  expect(navigationRef.getRootState()?.routes.map(({name}) => name)).toEqual([
    'SitStand',
    'StandSitOnboarding',
    'SettingsStack',
  ]);
});

test('after "Dismiss" the sitting counts anew; after "back" it goes on, and nobody is asked again', async () => {
  const {store} = await openTabWithShortTime();
  await passTime(16 * MINUTE);
  await fireEvent.press(screen.getByLabelText('Dismiss and reset sitting timer'));
  expect(isReminded()).toBe(false);
  await passTime(10 * MINUTE);
  expect(isReminded()).toBe(false);

  await passTime(6 * MINUTE);
  expect(isReminded()).toBe(true);
  await act(async () => navigationRef.goBack());
  await passTime(5 * MINUTE);
  expect(isReminded()).toBe(false);
  expect(store.sitStandStore.uiState.sittingTimerMs).toBeGreaterThan(20 * MINUTE);
});

test('a reminder without any sitting goes at once, and says so', async () => {
  const {store} = await openTab({place: 'away'});
  const sendEvent = jest.spyOn(Analytics, 'sendEvent');
  await act(async () => store.sitStandStore.debugForceStandupReminder());
  expect(isReminded()).toBe(false);
  expect(sendEvent).toHaveBeenCalledWith('kindra_inactivity_alert_dismissed');
});

test('the sensor learns the time that the user has chosen, and the next sign-in brings it back', async () => {
  const {store, sensor} = await openTab();
  const {settings} = store.peripheralStore.currentDevice ?? {};
  expect(settings?.general?.sittingReminderMinutes).toBe(30);
  await act(async () => navigationRef.goBack());
  await fireEvent.press(screen.getByRole('button', {name: 'Reminder'}));
  await passTime(1000);
  await fireEvent.press(screen.getByRole('radio', {name: '45 minutes'}));
  await passTime(1000);
  expect(settings?.general?.sittingReminderMinutes).toBe(45);
  expect(screen.getByText(/\/45min/)).toBeTruthy();

  // Also who logs out while the sensor is on its charger, and comes back later.
  await act(() => sensor.turn({charger: 'charging'}));
  await passTime(1000);
  await act(() => inTime(store.userStore.logoutUser(), 10_000));
  await passTime(10_000);
  await signIn(store, 'paula@example.com');
  await act(() => inTime(store.userStore.initUser()));
  expect(store.sitStandStore.uiState.settings.reminderThresholds).toEqual([45]);
});

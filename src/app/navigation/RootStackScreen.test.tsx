import {
  NavigationContainer,
  type NavigationState,
  type PartialState,
} from '@react-navigation/native';
import {startAs} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen, waitFor} from '@testing-library/react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {FeatureType} from '@/constants/userConstants';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {navigationRef} from '@/services/navigation/navigationRef';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import type {RootStore} from '@/stores/RootStore';
import {StoreContext} from '@/stores/useStore';
import {openAppLink} from '../links/openAppLink';
import {RootStackScreen} from './RootStackScreen';

testWorld.renewForEachTest();

let store: RootStore;
beforeEach(async () => {
  store = await startAs('bianca@example.com');
});

const App = (props: {program?: string; isSetupDone?: boolean}) => (
  <StoreContext value={store}>
    <SheetLayer>
      <NavigationContainer ref={navigationRef}>
        <RootStackScreen features={props.program} language="en" setupIsDone={props.isSetupDone} />
      </NavigationContainer>
    </SheetLayer>
  </StoreContext>
);

type State = NavigationState | PartialState<NavigationState> | undefined;

const openPages = () => navigationRef.getRootState()?.routes.map(({name}) => name);
const firstPageState = (): State => navigationRef.getRootState()?.routes[0]?.state;

/** The pages that only some programs have. */
const OPTIONAL = [
  'ConnectionStack',
  'PlacementStack',
  'ExerciseStack',
  'MyPlanStack',
  'PostureOnboarding',
];

const {MSK, MSK_AND_POS, POS, ZNT} = FeatureType;

test.each([
  [undefined, ['Home', 'Coach', 'Discover'], OPTIONAL.slice(0, 4)],
  [MSK, ['Home', 'Coach', 'Discover'], OPTIONAL.slice(0, 4)],
  [MSK_AND_POS, ['Home', 'Posture', 'Coach', 'Discover', 'Stats'], OPTIONAL],
  [POS, ['Home', 'Stats', 'Discover', 'Support'], ['ConnectionStack', 'PlacementStack']],
  [ZNT, ['Home', 'Discover', 'StatsStack'], ['ExerciseStack', 'MyPlanStack']],
])('program %s has its own tabs and pages', async (program, tabs, pages) => {
  await render(<App isSetupDone program={program} />);
  await waitFor(() => expect(firstPageState()?.routeNames).toEqual(tabs));
  const routes: readonly string[] = navigationRef.getRootState()?.routeNames ?? [];
  expect(OPTIONAL.filter(name => routes.includes(name))).toEqual(pages);
});

test('tabs that remote configuration lists without "Home" open with the first one', async () => {
  const PSTTabs = {sequence: ['Support', null, 'Stats', 'Support', 'Nowhere']};
  simulatedPhone.turn({remoteConfig: {features: JSON.stringify({PSTTabs})}});
  await FirebaseRCService.init();
  await render(<App isSetupDone program={POS} />);
  await waitFor(() => expect(firstPageState()?.routeNames).toEqual(['Support', 'Stats']));
  expect(navigationRef.getCurrentRoute()?.name).toBe('Support');
  simulatedPhone.turn({remoteConfig: {}});
  await act(() => FirebaseRCService.init());
});

test.each([
  [MSK, ['ZNTOnboarding', 'PtSchedule']],
  [
    POS,
    [
      'QMBOnboarding',
      'QMBScreening',
      'QMBOnboardingConnection',
      'PostureSAConnect',
      'QMBOnboardingCalibration',
    ],
  ],
])('program %s has its own first steps', async (program, pages) => {
  await render(<App program={program} />);
  expect(openPages()).toEqual(['OnboardingStack']);
  await waitFor(() => expect(firstPageState()?.routeNames).toEqual(pages));
});

test('whoever finishes the set-up is on the main tabs, with no way back', async () => {
  const {rerender} = await render(<App program={MSK} />);
  await act(async () => navigationRef.navigate('SettingsStack'));
  expect(openPages()).toEqual(['OnboardingStack', 'SettingsStack']);
  await rerender(<App isSetupDone program={MSK} />);
  expect(openPages()).toEqual(['MainStack']);
  expect(navigationRef.canGoBack()).toBe(false);
});

test('the page for users without a sensor leads to the Home tab, whatever tab was open', async () => {
  await render(<App isSetupDone program={MSK} />);
  await waitFor(() => expect(firstPageState()).toBeDefined());
  await act(async () => navigationRef.navigate('MainStack', {screen: 'Coach'}));
  await act(async () => navigationRef.navigate('ConnectionStack', {screen: 'KitWaiting'}));
  const back = await screen.findByRole('button', {name: 'Back'});
  // The second of two quick taps on the page before.
  await fireEvent.press(back);
  expect(openPages()).toEqual(['MainStack', 'ConnectionStack']);
  await act(() => jest.advanceTimersByTimeAsync(400));
  await fireEvent.press(back);
  expect(openPages()).toEqual(['MainStack']);
  expect(navigationRef.getCurrentRoute()?.name).toBe('Home');
});

test('a page opened inside a tab takes the whole screen, and leads back to the tab', async () => {
  const getTabs = () => screen.queryAllByRole('tab').length;
  await render(<App isSetupDone program={ZNT} />);
  await waitFor(() => expect(getTabs()).toBe(3));
  await act(async () => openAppLink('velmo-msk://vexa/stats/reassessment', ZNT));
  expect(navigationRef.getCurrentRoute()?.name).toBe('TeloriaReassessmentIntro');
  expect(getTabs()).toBe(0);
  await act(async () => navigationRef.goBack());
  expect(navigationRef.getCurrentRoute()?.name).toBe('Stats');
  expect(getTabs()).toBe(3);
});

test('the sheet about a lost connection goes with its return, and leaves the one beneath', async () => {
  await render(<App isSetupDone program={MSK} />);
  await waitFor(() => expect(firstPageState()).toBeDefined());
  await act(async () => simulatedPhone.turn({network: 'offline'}));
  await act(async () => store.sitStandStore.debugSetSittingTimerToThreshold());
  await act(async () => navigationRef.navigate('StandupReminderModal'));
  await act(async () => navigationRef.navigate('NoInternetModal'));
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(openPages()).toEqual(['MainStack', 'StandupReminderModal', 'NoInternetModal']);
  await act(async () => simulatedPhone.turn({network: 'online'}));
  await waitFor(() => expect(openPages()).toEqual(['MainStack', 'StandupReminderModal']));
});

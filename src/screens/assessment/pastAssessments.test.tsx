import {openPages, Pages} from '@simulator/testing/openPages';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {setUserAuthTokenVexa, startVexa} from '@/assessment';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {navigationRef} from '@/services/navigation/navigationRef';
import {TeloriaAssessmentStats} from './TeloriaAssessmentStats';
import {TeloriaReassessmentIntro} from './TeloriaReassessmentIntro';
import {TeloriaReassessmentSameJoint} from './TeloriaReassessmentSameJoint';

const RESULTS = 'GET /assessment/assessment-results/many';
const PAIN_AREA = 'GET /questionnaire/pain-area';

const Page = () => null;

let end: () => void;
testWorld.renewForEachTest();
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  globalThis.fetch = async () => new Response('<svg/>');
  end = startVexa();
});
afterEach(() => end());

const open = async (initialRouteName = 'MainStack') => {
  const store = await startAs('nora@example.com');
  setUserAuthTokenVexa(store.authStore.jwt ?? null);
  await openPages(
    store,
    <>
      <Pages.Screen component={TeloriaAssessmentStats} name="MainStack" />
      <Pages.Screen component={Page} name="VexaAssessment" />
      <Pages.Screen component={Page} name="VelmoWebView" />
      <Pages.Screen component={TeloriaReassessmentIntro} name="TeloriaReassessmentIntro" />
      <Pages.Screen component={TeloriaReassessmentSameJoint} name="TeloriaReassessmentSameJoint" />
    </>,
    initialRouteName,
  );
  await passTime(1000);
};

const press = async (name: string) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await passTime(1000);
};
const currentPage = () => navigationRef.getCurrentRoute()?.name;

const addAssessment = (daysAgo: number) => {
  const {user_id} = testWorld.account('nora@example.com').user;
  testWorld.world.assessments.addPast(String(user_id), [daysAgo]);
};

test('the first assessment begins at once, later ones with a question', async () => {
  await open();
  await press('New Assessment');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'VexaAssessment',
    params: {assessmentType: 'reassessment'},
  });
  await screen.unmount();
  addAssessment(1);
  await open();
  await press('New Assessment');
  expect(currentPage()).toBe('TeloriaReassessmentIntro');
});

test('a second assessment on the same day has to be confirmed', async () => {
  addAssessment(0.99);
  await open();
  await press('New Assessment');
  expect(currentPage()).toBe('MainStack');
  await press('Go Ahead');
  expect(currentPage()).toBe('TeloriaReassessmentIntro');
});

test.each([
  ['No internet connection', () => simulatedPhone.turn({network: 'offline'})],
  [
    'Our server is feeling a little down…',
    () => {
      testWorld.faults = {[RESULTS]: {status: 503, isOnce: true}};
    },
  ],
])('the results come by themselves after "%s"', async (message, fail) => {
  addAssessment(2);
  await open('VelmoWebView');
  await act(async () => fail());
  await act(async () => navigationRef.navigate('MainStack'));
  await passTime(1000);
  expect(screen.getByText(message)).toBeTruthy();
  await act(async () => simulatedPhone.turn({network: 'online'}));
  await passTime(12_000);
  expect(screen.getByText('Assessment summary')).toBeTruthy();
});

test('the way to the questions stays open when the pain area can not be fetched at first', async () => {
  testWorld.faults = {[PAIN_AREA]: {status: 500, isOnce: true}};
  await open('TeloriaReassessmentIntro');
  testWorld.faults = {[PAIN_AREA]: {status: 500, delay: 2000, isOnce: true}};
  await press("Let's Start");
  expect(screen.getByText('Loading')).toBeTruthy();
  await passTime(2000);
  await press("Let's Start");
  expect(screen.getByText('Continue with the same area?')).toBeTruthy();
  await press('No');
  expect(navigationRef.getCurrentRoute()).toMatchObject({
    name: 'VelmoWebView',
    params: {additionalURLParams: {sameJoint: 'no'}},
  });
});

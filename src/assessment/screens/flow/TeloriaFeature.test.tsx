import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {freeze} from '@simulator/testing/freeze';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {type ComponentProps, useState} from 'react';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {
  highActivityPreAssessmentScreensList,
  lowActivityPreAssessmentScreensList,
} from '../../constants/pageLists';
import type {PreAssessmentScreens} from '../../constants/vocabulary';
import {FLOW_PARTS} from '../../flow/flowParts';
import {instanceOfVexaRootStore} from '../../rootStore/useVexaRootStore';
import type {PostAssessmentContainer} from '../postAssessment/PostAssessmentContainer';
import type {AssessmentContainer} from '../recording/AssessmentContainer';
import {TeloriaFeature} from './TeloriaFeature';

// The parts behind the camera check have tests of their own.
const mockParts: {
  filming?: ComponentProps<typeof AssessmentContainer>;
  results?: ComponentProps<typeof PostAssessmentContainer>;
} = {};
jest.mock('../recording/AssessmentContainer', () => ({
  AssessmentContainer: (props: typeof mockParts.filming) => {
    mockParts.filming = props;
    return null;
  },
}));
jest.mock('../postAssessment/PostAssessmentContainer', () => ({
  PostAssessmentContainer: (props: typeof mockParts.results) => {
    mockParts.results = props;
    return null;
  },
}));

const SECOND = 1000;
const CONFIG = 'POST /assessment/application-assessment-config/assessment-config';
const {flowHandler, assessmentProgress, init, setAuthToken, start} = instanceOfVexaRootStore;

/** What reaches the route and the reports, in order. */
let happened: unknown[];
let skip: () => void;
let pages: readonly PreAssessmentScreens[];
let end: () => void;

testWorld.renewForEachTest();
beforeEach(() => {
  jest.spyOn(console, 'warn').mockImplementation(() => {});
  globalThis.fetch = async () => new Response('{}');
  happened = [];
  VexaAnalytics.init({
    sendEvent: (name, properties) => happened.push(properties ? [name, properties] : name),
  });
  end = start();
});
afterEach(() => end());

const Stack = createTestStack();

const note = (name: string) => () => happened.push(name);

function Route() {
  const [skipPressed, setSkipPressed] = useState(false);
  skip = () => setSkipPressed(true);
  return (
    <TeloriaFeature
      onAbort={note('aborted')}
      onBackgroundColorChange={() => {}}
      onBackPress={note('back')}
      onFinish={note('finished')}
      onFullScreen={isFullScreen => happened.push({isFullScreen})}
      preAssessmentScreensList={pages}
      setCurrentScreenIndex={index => happened.push(index)}
      setSkipPressed={setSkipPressed}
      skipPressed={skipPressed}
    />
  );
}

/** The page comes when its code has been loaded, in ms. */
const open = async (activity_level: 'HIGH' | 'LOW' = 'LOW', loadingTime = 0) => {
  pages =
    activity_level === 'HIGH'
      ? highActivityPreAssessmentScreensList
      : lowActivityPreAssessmentScreensList;
  const {user_id} = testWorld.account('nora@example.com').user;
  setAuthToken(testWorld.world.tokens.createSession(user_id));
  init(String(user_id), {activity_level});
  await passTime(loadingTime);
  await render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen component={Route} name="VexaAssessment" />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  await passTime(SECOND);
};

const press = async (name: string) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await passTime(SECOND);
};

const pressBackKey = async () => {
  await act(async () => {
    simulatedPhone.pressBack();
  });
  await passTime(SECOND);
};

const goToLastPage = async () => {
  for (let page = 0; page < 3; page += 1) {
    await press('Next');
  }
};

test('an active user answers, allows the camera, takes their place, and is filmed', async () => {
  await open('HIGH');
  await press('Next');
  await press('Yes');
  await press('No');
  await press('Next');
  await press('Next');
  happened = [];
  await press('Check my position');
  expect(screen.getByText('Check:')).toBeTruthy();
  await passTime(4 * SECOND);
  expect(screen.queryByText('Check:')).toBeNull();
  // Nobody takes their place while the app is away.
  await act(async () => simulatedPhone.turn({appState: 'background'}));
  await passTime(60 * SECOND);
  await act(async () => simulatedPhone.turn({appState: 'active'}));
  await passTime(12 * SECOND);
  expect(flowHandler.currentFlowPart).toBe(FLOW_PARTS.PRE_ASSESSMENT);
  await passTime(SECOND);
  expect(flowHandler.currentFlowPart).toBe(FLOW_PARTS.ASSESSMENT);
  expect(happened).toEqual([
    ['znt_onboarding_camera_access', {answer: 'Ok'}],
    {isFullScreen: true},
    'znt_onboarding_complete',
    {isFullScreen: true},
  ]);
  const tests = flowHandler.assessment.assessmentConfig?.map(({testKey}) => testKey);
  expect(tests).toContain('SINGLE_LEG_SQUAT');
  expect(tests).not.toContain('CMJ');
});

test('"back" goes one page back, and only from the first one out', async () => {
  await open();
  await goToLastPage();
  await press('Check my position');
  happened = [];
  await pressBackKey();
  expect(screen.getByText('Get into position')).toBeTruthy();
  await passTime(30 * SECOND);
  for (let page = 0; page < 4; page += 1) {
    await pressBackKey();
  }
  expect(happened).toEqual([{isFullScreen: false}, 2, 1, 'znt_onboarding_welcome', 0, 'back']);
});

test('who has refused the camera can allow it in the settings, and goes on', async () => {
  simulatedPhone.turn({grantsPermissions: false});
  await open();
  await goToLastPage();
  await press('Check my position');
  expect(happened).toContainEqual(['znt_onboarding_camera_access', {answer: "Don't allow"}]);
  await press('Go to settings');
  expect(simulatedPhone.switches.openedLink).toBe('settings:app');
  const leaveAndReturn = async () => {
    await act(async () => simulatedPhone.turn({appState: 'background'}));
    await act(async () => simulatedPhone.turn({appState: 'active'}));
    await passTime(SECOND);
  };
  await leaveAndReturn();
  expect(screen.getByRole('button', {name: 'Exit Assessment'})).toBeTruthy();
  simulatedPhone.turn({grantsPermissions: true});
  await leaveAndReturn();
  expect(screen.getByText('Check:')).toBeTruthy();
});

test('whoever skips the assessment confirms it, and leaves nothing behind', async () => {
  await open();
  await press('Next');
  await act(async () => skip());
  await passTime(SECOND);
  happened = [];
  await press('Skip');
  expect(happened.slice(0, 2)).toEqual([
    'aborted',
    ['znt_exit', {screen: 'onboarding_dress', answer: 'Yes'}],
  ]);
  expect(flowHandler.preAssessment.currentScreen).toBe('INTRO_SCREEN');
});

test('what to film is asked for again when that failed before there was a page', async () => {
  testWorld.faults = {[CONFIG]: {status: 503, isOnce: true}};
  await open('LOW', 300);
  expect(flowHandler.isAssessmentReady).toBe(true);
});

test('the error view also goes when the answers that could not be sent were taken back', async () => {
  await open('HIGH');
  await press('Next');
  await press('Yes');
  testWorld.faults = {[CONFIG]: {status: 503, delay: 6 * SECOND, isOnce: true}};
  await press('No');
  await pressBackKey();
  await pressBackKey();
  await press('No');
  await passTime(6 * SECOND);
  expect(screen.getByText(/a little down/)).toBeTruthy();
  await passTime(20 * SECOND);
  expect(screen.queryByText(/a little down/)).toBeNull();
});

test('a lost connection gives way to the same page when it is back', async () => {
  await open();
  await press('Next');
  await act(async () => simulatedPhone.turn({network: 'offline'}));
  expect(screen.queryByText('Dress for success')).toBeNull();
  await act(async () => simulatedPhone.turn({network: 'online'}));
  await passTime(SECOND);
  expect(screen.getByText('Dress for success')).toBeTruthy();
});

test('filming goes on over a moment without a network, and ends with a longer one', async () => {
  await open();
  await act(async () => flowHandler.setCurrentFlowPart(FLOW_PARTS.ASSESSMENT));
  const loseNetwork = async (seconds: number) => {
    await act(async () => simulatedPhone.turn({network: 'offline'}));
    await passTime(seconds * SECOND);
    await act(async () => simulatedPhone.turn({network: 'online'}));
    await passTime(SECOND);
  };
  await loseNetwork(6);
  expect(screen.queryByText('Exit')).toBeNull();
  // The outage that freezes with the app is over when the user comes back.
  await act(async () => simulatedPhone.turn({network: 'offline', appState: 'background'}));
  await freeze(60 * SECOND, () => simulatedPhone.turn({network: 'online'}));
  await act(async () => simulatedPhone.turn({appState: 'active'}));
  await passTime(SECOND);
  expect(screen.queryByText('Exit')).toBeNull();
  await loseNetwork(12);
  expect(screen.getByText('Exit')).toBeTruthy();
});

test('after the camera work comes the analysis, unless every test was skipped', async () => {
  await open();
  const film = async (isSkipped: boolean) => {
    await act(async () => flowHandler.setCurrentFlowPart(FLOW_PARTS.ASSESSMENT));
    const [config] = flowHandler.assessment.assessmentConfig ?? [];
    if (!config) {
      throw new Error('There is nothing to film');
    }
    assessmentProgress.startTest(config);
    if (isSkipped) {
      assessmentProgress.skipTest(config.testKey);
    }
    happened = [];
    await act(async () => mockParts.filming?.onFinish());
  };
  await film(true);
  expect(happened[0]).toBe('aborted');
  await film(false);
  expect(flowHandler.currentFlowPart).toBe(FLOW_PARTS.POST_ASSESSMENT);
  await act(async () => mockParts.results?.onFinish());
  expect(happened).toContain('finished');
  expect(flowHandler.currentFlowPart).toBe(FLOW_PARTS.PRE_ASSESSMENT);
});

/*
 * Films assessments on a simulated phone and server, from the rendered page to the objects that
 * end up in storage. open() signs in and renders the page, passTime moves the clock, and the tests
 * then look at stored films, temporary files, saved videos, analytics events or the screen. The
 * shared events and the onFinish mock are emptied before each test.
 */
import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {files} from '@/platform/files';
import {permissions} from '@/platform/permissions';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {FLOW_PARTS} from '../../flow/flowParts';
import {checkGalleryPermissions} from '../../kit/permissions';
import {instanceOfVexaRootStore as root} from '../../rootStore/useVexaRootStore';
import {AssessmentContainer} from './AssessmentContainer';

const SECOND = 1000;
const Stack = createTestStack();

const events: string[] = [];
const onFinish = jest.fn();

testWorld.renewForEachTest();
beforeEach(async () => {
  globalThis.fetch = async () => new Response('{}');
  await AssetsRepository.clearRepository();
  events.length = 0;
  onFinish.mockClear();
  // Joins an event with its test and set numbers and drops those that are missing, giving
  // 'znt_test_start (1/3)' or 'znt_set_recording_complete (2/3) (2/2)'.
  VexaAnalytics.init({
    sendEvent: (name, {test_number, set_number} = {}) =>
      events.push([name, test_number, set_number].filter(Boolean).join(' ')),
  });
});

const Page = () => (
  <AssessmentContainer
    onAbort={() => {}}
    onBackgroundColorChange={() => {}}
    onFinish={onFinish}
    onTestInstructionBackPress={() => {}}
  />
);

/** Opens the first set. The demonstration takes no time in tests. */
const open = async () => {
  await permissions.request('camera');
  await checkGalleryPermissions();
  const {user_id} = testWorld.account('nora@example.com').user;
  root.setAuthToken(testWorld.world.tokens.createSession(user_id));
  root.init(String(user_id), {activity_level: 'LOW'});
  await passTime(2 * SECOND);
  // Set before rendering, so that the first render already finds the flow on its assessment part.
  root.flowHandler.setCurrentFlowPart(FLOW_PARTS.ASSESSMENT);
  await render(
    <SheetLayer>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={Page} name="Assessment" />
        </Stack.Navigator>
      </NavigationContainer>
    </SheetLayer>,
  );
  await passTime(SECOND);
};

const press = (name: string) => fireEvent.press(screen.getByRole('button', {name}));

/** How long the film of each set is that the storage keeps, in s. */
const readStoredFilms = () => {
  // The update calls carry the test, its sub type and the camera aspect; a stored object is
  // matched to its call by the name made of repetition_uuid and .mp4.
  const tasks = testWorld.calls.flatMap(({path, body}) =>
    path.endsWith('/mobile-pipeline/update') ? [body as Record<string, string>] : [],
  );
  return Object.fromEntries(
    [...testWorld.world.storage.objects].map(([name, {bytes}]) => {
      const task = tasks.find(({repetition_uuid}) => name === `${repetition_uuid}.mp4`);
      // A simulated film holds its start and end as the first two numbers in its bytes, in ms:
      // 1000 and 19000 give 18 s.
      const [start = 0, end = 0] = new TextDecoder().decode(bytes).match(/\d+/g)?.map(Number) ?? [];
      return [
        `${task?.test_type}_${task?.test_sub_type}_${task?.camera_aspect}`,
        Math.round((end - start) / SECOND),
      ];
    }),
  );
};

test('from a slow phone, too, each set reaches the service under its own name', async () => {
  simulatedPhone.turn({recordingDelay: 9 * SECOND});
  await open();
  for (let second = 0; second < 15; second += 1) {
    await passTime(SECOND);
  }
  await press('Stop the recording');
  await passTime(SECOND);
  await press('Restart');
  // The bound of 400 s lets a flow that never finishes fail in the expectations instead of looping
  // for ever.
  for (let second = 0; second < 400 && onFinish.mock.calls.length === 0; second += 1) {
    await passTime(SECOND);
  }
  await passTime(20 * SECOND);

  // The 18 s are the last 2 s of the countdown screen and 16 s of the recording screen. A shorter
  // value for a squat would mean that the film stopped by hand had been stored.
  expect(readStoredFilms()).toEqual({
    FULL_SQUAT_Any_R: 18,
    FULL_SQUAT_Any_F: 18,
    FULL_SQUAT_Any_L: 18,
    SHOULDER_ROTATION_R_R: 22,
    SHOULDER_ROTATION_L_L: 22,
    TRUNK_FORWARD_FLEXION_Any_R: 22,
  });
  expect(await files.list(`${files.temporaryFolder}/recordings`)).toEqual([]);
  // One more than the six sets: the stopped film is saved on the phone too, though it is not among
  // the stored ones.
  expect(simulatedPhone.switches.savedVideos).toBe(7);
  expect(events.filter(event => event.startsWith('znt_test'))).toEqual([
    'znt_test_start (1/3)',
    'znt_test_complete (1/3)',
    'znt_test_start (2/3)',
    'znt_test_complete (2/3)',
    'znt_test_start (3/3)',
    'znt_test_complete (3/3)',
  ]);
  expect(events).toContain('znt_set_recording_complete (2/3) (2/2)');
});

test('a film of which the phone goes away leaves nothing behind', async () => {
  await open();
  await passTime(20 * SECOND);
  // The reset and the unmounting come in the middle of a film, so it is cut off: it counts as one
  // saved video but never reaches the storage.
  await act(async () => root.reset());
  await screen.unmount();
  await passTime(10 * SECOND);
  expect(await files.list(`${files.temporaryFolder}/recordings`)).toEqual([]);
  expect([simulatedPhone.switches.savedVideos, testWorld.world.storage.objects.size]).toEqual([
    1, 0,
  ]);
});

test('from the instructions no way leads back to the first pages once somebody films', async () => {
  await open();
  // Long enough to be on the recording screen, the only one on which a tap stops the set.
  await passTime(20 * SECOND);
  await press('Stop the recording');
  await passTime(SECOND);
  await press('Instruction');
  expect(screen.getByRole('header', {name: 'Instructions'})).toBeTruthy();
  expect(screen.queryByRole('button', {name: 'Back'})).toBeNull();
});

test('nobody waits for a film that the phone could not complete', async () => {
  await open();
  await passTime(20 * SECOND);
  expect(root.assessmentProgress.isAnnouncing()).toBe(true);
  // The 18 s film is still running here and ends within the next 12 s, so the phone fails to
  // complete it and the announcement has to be withdrawn.
  simulatedPhone.turn({isDiskFull: true});
  await passTime(12 * SECOND);
  expect(root.assessmentProgress.isAnnouncing()).toBe(false);
});

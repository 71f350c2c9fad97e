import {Refusal} from '@simulator/server/http';
import {settle, testWorld} from '@simulator/testing/testWorld';
import {LogTag} from '@/constants/logVocabulary';
import {VexaDatabase} from '@/database/VexaDatabase';
import {objectStorage} from '@/platform/objectStorage';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Logger} from '@/services/logger/Logger';
import {Status} from '../constants/vocabulary';
import {VexaApiService} from '../service/VexaApiService';
import {AssessmentProgress} from './AssessmentProgress';

const CREATE = 'POST /assessment/mobile-pipeline/create';
const UPDATE = 'POST /assessment/mobile-pipeline/update';
const STORE = 'PUT /storage';

const SET = {side: 'Any', screens: []};
const SQUAT = {
  testKey: 'FULL_SQUAT',
  testName: 'Full Squat',
  sets: [
    {...SET, cameraAspect: 'R'},
    {...SET, cameraAspect: 'F'},
  ],
};

const qaMode = {isMocked: false, getVideoPath: (): string | null => null};

let progress: AssessmentProgress;

/** Films a set: its bytes say which one it is. */
const film = async (index: number) => {
  const file = `/films/${index}.mp4`;
  await simulatedFiles.write(file, new TextEncoder().encode(`film ${index}`));
  return progress.completeSetRecording('FULL_SQUAT', index, file);
};

const bodies = (request: string) =>
  testWorld.calls.flatMap((call, index) =>
    testWorld.requests[index] === request ? [call.body as Record<string, unknown>] : [],
  );
const stages = () => bodies(UPDATE).map(({stage}) => stage);

/** What the storage keeps, by the name that the phone knows of each set. */
const storedFilms = () =>
  progress.assessmentProgress.FULL_SQUAT?.sets.map(({setId}) => {
    const object = testWorld.world.storage.objects.get(`${setId}.mp4`);
    return object && new TextDecoder().decode(object.bytes);
  });

testWorld.renewForEachTest();
beforeEach(() => {
  const {user_id} = testWorld.account('carlos@example.com').user;
  VexaApiService.setAuthToken(testWorld.world.tokens.createSession(user_id));
  qaMode.isMocked = false;
  progress = new AssessmentProgress(qaMode);
  progress.setUser(String(user_id), {activity_level: 'LOW', gender: 'female', height: 0});
  progress.startTest(SQUAT);
});

test('each recording is stored under the name of its set, and the sets share their test', async () => {
  simulatedPhone.turn({os: 'android'});
  void film(0);
  void film(1);
  await settle(1000);

  expect(storedFilms()).toEqual(['film 0', 'film 1']);
  expect([...testWorld.world.storage.objects.values()].map(({contentType}) => contentType)).toEqual(
    ['video/mpeg', 'video/mpeg'],
  );
  const [first, second] = bodies(CREATE);
  expect(first).toMatchObject({
    user_details: {activity_level: 'LOW', gender: 'F', height: 170, weight: 70},
    mirror_video: false,
    stage: 'RECORDING',
    test_execution_uuid: null,
  });
  expect(second?.test_execution_uuid).toBe(progress.assessmentProgress.FULL_SQUAT?.testId);
  expect(stages().sort()).toEqual(['UPLOADED', 'UPLOADED', 'UPLOADING', 'UPLOADING']);
  expect(progress.uploadedSetsCounter).toMatchObject({uploading: 0, uploaded: 2});
});

test('a file that a tester has chosen for two sets is stored for both', async () => {
  await simulatedFiles.write('/films/chosen.mp4', new TextEncoder().encode('chosen'));
  qaMode.getVideoPath = () => '/films/chosen.mp4';
  void film(0);
  void film(1);
  await settle(1000);
  qaMode.getVideoPath = () => null;
  expect(storedFilms()).toEqual(['chosen', 'chosen']);
});

test.each([
  ['fails', {status: 503}],
  ['is refused', {status: 401, body: {message: 'expired'}}],
  ['hangs', {isStalled: true}],
])('a recording whose announcement %s is announced again', async (_, fault) => {
  testWorld.faults = {[CREATE]: {...fault, isOnce: true}};
  void film(0);
  void film(1);
  await settle(60_000);
  expect(storedFilms()).toEqual(['film 0', 'film 1']);
  expect([...testWorld.world.storage.objects]).toHaveLength(2);
});

test('a refused recording is announced, ever less often, until nobody needs it any more', async () => {
  const log = jest.spyOn(Logger, 'log');
  testWorld.faults = {[CREATE]: {status: 401, body: {message: 'expired'}}};
  void film(0);
  await settle(200_000);
  expect(testWorld.count(CREATE)).toBe(10);
  expect(log.mock.calls.filter(([, tag]) => tag === LogTag.VEXA_UPLOADING)).toHaveLength(1);
  progress.cancelUploads();
  await settle(200_000);
  expect(testWorld.count(CREATE)).toBe(10);
  expect(testWorld.count(STORE)).toBe(0);
});

test('a set that the service refuses holds up no other', async () => {
  const create = testWorld.world.assessments.createRecording.bind(testWorld.world.assessments);
  jest.spyOn(testWorld.world.assessments, 'createRecording').mockImplementation(request => {
    if (request.camera_aspect === 'R') {
      throw new Refusal(400, 'This film is not wanted');
    }
    return create(request);
  });
  void film(0);
  void film(1);
  await settle(60_000);
  expect(storedFilms()).toEqual([undefined, 'film 1']);
});

test('a recording is sent once, though the service refuses for a while to hear that it is there', async () => {
  void film(0);
  testWorld.faults = {[STORE]: {delay: 5000, isOnce: true}};
  await settle(2000);
  testWorld.faults = {[UPDATE]: {status: 429, body: {message: 'busy'}}};
  await settle(90_000);
  testWorld.faults = {};
  await settle(50_000);
  expect(testWorld.count(STORE)).toBe(1);
  expect(testWorld.world.assessments.getStatus(String(progress.userId))).toMatchObject({
    FULL_SQUAT: {status: 'SUCCESSFUL'},
  });
  progress.initAssessmentProgress();
  expect(progress.uploadingManager.list.size).toBe(0);
});

test('a recording that the service refuses for good ends as failed, so that it is filmed again', async () => {
  void film(0);
  testWorld.faults = {[STORE]: {delay: 5000, isOnce: true}};
  await settle(2000);
  const {updateRecording} = testWorld.world.assessments;
  jest.spyOn(testWorld.world.assessments, 'updateRecording').mockImplementation(task => {
    if (task.stage === 'UPLOADED') {
      throw new Refusal(409, 'Closed');
    }
    return updateRecording.call(testWorld.world.assessments, task);
  });
  await settle(200_000);
  expect(stages().at(-1)).toBe('UPLOADING_FAILED');
});

test('a transfer is tried again after 5, 10, 15 and 20 s, and then given up', async () => {
  const started = Date.now();
  const transfers: number[] = [];
  testWorld.faults = {[STORE]: {status: 500}};
  jest.spyOn(objectStorage, 'putFile').mockImplementation(async () => {
    transfers.push(Math.round((Date.now() - started) / 1000));
    return {status: 500, body: ''};
  });
  void film(0);
  await settle(200_000);
  expect(transfers).toEqual([0, 5, 15, 30, 50]);
  expect(stages()).toEqual([...Array(5).fill('UPLOADING'), 'UPLOADING_FAILED']);
  const [upload] = progress.uploadingManager.list.values();
  expect(upload?.errors).toHaveLength(4);
});

test.each([
  ['the storage fails', STORE, {status: 500}],
  ['the storage falls silent', STORE, {isStalled: true}],
  [
    'a firewall answers in place of the storage',
    STORE,
    {status: 200, body: '<html>Blocked</html>'},
  ],
  ['the service does not hear that it begins', UPDATE, {status: 503}],
])('a recording arrives although %s', async (_, request, fault) => {
  testWorld.faults = {[request]: {...fault, isOnce: true}};
  void film(0);
  await settle(60_000);
  expect(storedFilms()).toEqual(['film 0', undefined]);
  expect(stages().at(-1)).toBe('UPLOADED');
});

test('an upload that was kept on the phone can begin anew', async () => {
  testWorld.faults = {[STORE]: {status: 500}};
  void film(0);
  await settle(1000);
  const {uploadingManager} = progress;
  const [[file, upload] = []] = uploadingManager.list;
  if (!file || !upload) {
    throw new Error('Nothing is being uploaded');
  }
  await uploadingManager.saveToDB(file, upload.mobileTask);
  progress.initAssessmentProgress();

  testWorld.faults = {};
  await new AssessmentProgress(qaMode).uploadingManager.restartFailedUploads();
  await settle(1000);
  const [object] = testWorld.world.storage.objects.values();
  expect(new TextDecoder().decode(object?.bytes)).toBe('film 0');
  VexaDatabase.clearDatabase();
});

test('what comes late of an earlier pass changes nothing in the next one', async () => {
  testWorld.faults = {[CREATE]: {delay: 5000}};
  void film(0);
  await settle(1000);
  progress.initAssessmentProgress();
  progress.startTest(SQUAT);
  await settle(60_000);
  expect(progress.assessmentProgress.FULL_SQUAT).toMatchObject({
    testId: null,
    sets: [{setId: null}, {setId: null}],
  });
  expect(progress.uploadedSetsCounter).toMatchObject({uploading: 0, uploaded: 0});
  expect(testWorld.count(STORE)).toBe(0);
});

test('a mocked run sends nothing', async () => {
  qaMode.isMocked = true;
  await film(0);
  expect(progress.assessmentProgress.FULL_SQUAT?.sets[0]?.stage).toBe(Status.RECORDING_COMPLETE);
  expect(testWorld.count(CREATE)).toBe(0);
});

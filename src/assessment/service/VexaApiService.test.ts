import {freeze} from '@simulator/testing/freeze';
import {startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {ApiService} from '@/services/api/ApiService';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {Logger} from '@/services/logger/Logger';
import {AssetsLoaderService} from './AssetsLoaderService';
import {
  closeOpenAssessment,
  getAssessmentComparisonResults,
  getAssessmentConfig,
  getAssessmentResults,
  getAssessmentStatus,
  getRedoAssessmentConfig,
} from './endpoints';
import {VexaApiService} from './VexaApiService';

const STATUS = 'GET /assessment/mobile-pipeline/get-assessment-status';
const CONFIG = 'POST /assessment/application-assessment-config/assessment-config';
const RESULTS = 'GET /assessment/assessment-results/get-battery-results';

const heard = jest.fn();

testWorld.renewForEachTest();
beforeEach(() => {
  const {user_id} = testWorld.account('carlos@example.com').user;
  VexaApiService.setAuthToken(testWorld.world.tokens.createSession(user_id));
  VexaApiService.addServerListener(heard);
  heard.mockClear();
});

const lastCall = () => testWorld.calls.at(-1);

test('requests carry the token while there is one, and no log does', async () => {
  await inTime(getAssessmentStatus('7'));
  expect(lastCall()?.headers.authorization).toMatch(/^Bearer ey/);
  expect(Logger.log).toHaveBeenCalled();
  expect(JSON.stringify(jest.mocked(Logger.log).mock.calls)).not.toMatch(/Bearer|ey/);

  VexaApiService.setAuthToken(null);
  await inTime(getAssessmentStatus('7'));
  expect(lastCall()?.headers).not.toHaveProperty('authorization');
});

test('no log says what was found about the user', async () => {
  testWorld.faults = {[RESULTS]: {status: 200, body: {findings: [{title: 'Weak hips'}]}}};
  await inTime(getAssessmentResults('7'));
  expect(Logger.log).toHaveBeenCalled();
  expect(JSON.stringify(jest.mocked(Logger.log).mock.calls)).not.toContain('hips');
});

test('without a token of their own, requests carry that of the session', async () => {
  await startAs('paula@example.com');
  VexaApiService.setAuthToken(null);
  await inTime(getAssessmentStatus('7'));
  expect(lastCall()?.headers.authorization).toBe(ApiService.authToken);
});

test('a token that expires while the user films is replaced, for slower requests too', async () => {
  await startAs('paula@example.com');
  VexaApiService.setAuthToken(ApiService.getAuthToken());
  jest.setSystemTime(Date.now() + 25 * 60 * 60_000);
  testWorld.faults = {[STATUS]: {delay: 3000}};
  const slowAnswer = getAssessmentStatus('7');
  await inTime(getAssessmentConfig(), 1000);
  await expect(inTime(slowAnswer, 10_000)).resolves.toEqual({});
  expect(testWorld.count(STATUS)).toBe(2);
});

test('a request that the phone cuts off with the app is made again', async () => {
  testWorld.faults = {[STATUS]: {delay: 1000}};
  const answer = getAssessmentStatus('7');
  await settle();
  await freeze(60_000);
  await expect(inTime(answer, 1000)).resolves.toEqual({});
  expect(heard.mock.calls).toEqual([[true, false]]);
});

const NO = {message: 'no'};
const PAGE = '<!DOCTYPE html><title>Welcome to our wifi</title>';

test.each([
  ['a refused status request', STATUS, 404, NO, () => getAssessmentStatus('7'), true],
  ['a refused configuration request', CONFIG, 404, NO, () => getAssessmentConfig(), false],
  ['a failure of the server', STATUS, 503, NO, () => getAssessmentStatus('7'), false],
  ['the page of a log-in', STATUS, 200, PAGE, () => getAssessmentStatus('7'), false],
  ['the page of a firewall', STATUS, 403, PAGE, () => getAssessmentStatus('7'), false],
] as const)('%s: is it an answer?', async (_, request, status, body, ask, isAnswer) => {
  testWorld.faults = {[request]: {status, body}};
  const asked = inTime(ask());
  if (isAnswer) {
    await expect(asked).resolves.toEqual(body);
  } else {
    await expect(asked).rejects.toMatchObject({response: {status}});
  }
  expect(heard.mock.calls.map(([isReachable]) => isReachable)).toEqual([isAnswer]);
});

test('bodies and paths say exactly what is asked', async () => {
  const sent = async (request: Promise<unknown>) => {
    await inTime(request.catch(() => {}));
    return [lastCall()?.path.replace('/assessment/', ''), lastCall()?.body];
  };
  const config = 'application-assessment-config/assessment-config';
  expect(await sent(getAssessmentConfig())).toEqual([config, {}]);
  expect(await sent(getAssessmentConfig([]))).toEqual([config, {}]);
  expect(await sent(getAssessmentConfig(['CMJ']))).toEqual([config, {additionalTests: ['CMJ']}]);
  expect(await sent(getRedoAssessmentConfig('7'))).toEqual([
    'application-assessment-config/assessment-redo-config',
    {userId: '7', skippedTests: []},
  ]);
  // A tester can type anything.
  expect(await sent(closeOpenAssessment('7/../8?x'))).toEqual([
    'mobile-pipeline/close-battery/7%2F..%2F8%3Fx',
    undefined,
  ]);
  expect(await sent(getAssessmentComparisonResults('a1', 'b2'))).toEqual([
    'assessment-results/get-battery-comparison-results/a1/b2',
    undefined,
  ]);
});

describe('the media of a result', () => {
  const answer = (image: string) => {
    testWorld.faults = {[RESULTS]: {status: 200, body: {findings: [{image}]}}};
  };

  test('are on the phone before the result', async () => {
    answer('https://media.test/knee.svg');
    globalThis.fetch = jest.fn(async () => new Response('<svg/>'));
    await inTime(getAssessmentResults('7'));
    expect(AssetsRepository.isExist('https://media.test/knee.svg')).toBe(true);
  });

  test('that can’t be loaded are tried eleven times', async () => {
    answer('https://media.test/knee.webp');
    const load = jest.spyOn(AssetsLoaderService, 'loadAllAssets');
    await expect(inTime(getAssessmentResults('7'))).resolves.toHaveProperty('findings');
    expect(load).toHaveBeenCalledTimes(11);
  });

  test('that never arrive don’t keep the result from the user', async () => {
    answer('https://media.test/hip.svg');
    globalThis.fetch = () => new Promise(() => {});
    const result = getAssessmentResults('7');
    await settle(30_000);
    await expect(result).resolves.toHaveProperty('findings');
  });
});

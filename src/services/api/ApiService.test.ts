import {inspect} from 'node:util';
import type {Fault} from '@simulator/server/faults';
import {testWorld} from '@simulator/testing/testWorld';
import {AxiosError} from 'axios';
import {LogSeverity} from '@/constants/logVocabulary';
import {AUTH_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Logger} from '@/services/logger/Logger';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {RestClient} from './ApiService';

let client: RestClient;
let log: jest.SpyInstance;

beforeEach(() => {
  simulatedPhone.reset();
  testWorld.reset();
  testWorld.faults = {'*': {status: 200, body: {first_name: 'Ana'}}};
  log = jest.spyOn(Logger, 'log').mockImplementation(() => {});
  client = new RestClient();
});

afterEach(() => {
  client.requestRetryService.dispose();
  jest.restoreAllMocks();
});

test('keys travel in snake_case, except on the paths of the user', async () => {
  expect(await client.post('/item/action', [{itemId: 1}])).toEqual({firstName: 'Ana'});
  await client.post('/auth/phone/code', {appName: 'ORVELLO'}, {doNotTransform: true});
  expect(await client.patch('/orvello/user/add-phone', {phoneCode: 1})).toEqual({
    first_name: 'Ana',
  });
  expect(testWorld.calls.map(({body}) => body)).toEqual([
    [{item_id: 1}],
    {appName: 'ORVELLO'},
    {phoneCode: 1},
  ]);
  testWorld.faults['*'] = {status: 200, body: {first_name: 'Ana'}, contentType: 'text/plain'};
  expect(await client.get('/playlist')).toEqual({first_name: 'Ana'});
});

test('requests carry the token in force, the language and lists as repeated keys', async () => {
  client.addRootStoreContext({language: 'es'});
  client.setAuthToken('secret-session-token');
  await client.get('/playlist', {params: {id: [1, 2]}});
  client.setAuthToken('');
  await client.get('/playlist');
  const [signedIn, signedOut] = testWorld.calls;
  expect(signedIn?.headers).toMatchObject({
    authorization: 'Bearer secret-session-token',
    translation: 'es',
    contenttype: 'application/json',
  });
  expect(signedIn?.query.getAll('id')).toEqual(['1', '2']);
  expect(signedOut?.headers.authorization).toBeUndefined();
  expect(client.getAuthToken()).toBe('');
});

test('a new token replaces the old one; a failed refresh leaves it', async () => {
  client.setAuthToken('old-session-token');
  testWorld.faults['*'] = {status: 200, body: {jwt: 'new-session-token'}};
  await expect(client.refreshToken()).resolves.toBe('new-session-token');
  expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY)).toBe('new-session-token');
  expect(log).toHaveBeenCalledWith(
    LogSeverity.INFO,
    'USER',
    'user_refresh_token',
    'old_token: ***-token, new_token: ***-token',
  );
  testWorld.faults['*'] = {status: 401};
  await expect(client.refreshToken()).rejects.toMatchObject({response: {status: 401}});
  expect(client.getAuthToken()).toBe('new-session-token');
});

describe('a request with an expired token', () => {
  const createToken = () =>
    testWorld.world.tokens.createSession(testWorld.account('kim@example.com').user.user_id);
  const expire = (refresh: Fault) => {
    client.setAuthToken('old-session-token');
    client.addAuthStoreContext({
      isSettled: true,
      resetToken: async () => {},
      renewToken: () => client.refreshToken(),
    });
    testWorld.faults = {'POST /auth/refresh': refresh};
  };
  const send = () =>
    Promise.allSettled([client.post('/item/action', [{itemId: 1}]), client.get('/playlist')]);

  test('goes out again with a new one, which is asked for once', async () => {
    expire({status: 200, body: {jwt: createToken()}});
    expect(await send()).toMatchObject([{status: 'fulfilled'}, {status: 'fulfilled'}]);
    expect(testWorld.count('POST /auth/refresh')).toBe(1);
    const actions = testWorld.calls.filter(({path}) => path === '/api/item/action');
    expect(actions.map(({body}) => body)).toEqual([[{item_id: 1}], [{item_id: 1}]]);
  });

  test('gets another new one after the clock was set back', async () => {
    expire({status: 200, body: {jwt: createToken()}});
    await send();
    const now = Date.now();
    jest.spyOn(Date, 'now').mockReturnValue(now - 86_400_000);
    expire({status: 200, body: {jwt: createToken()}});
    expect(await send()).toMatchObject([{status: 'fulfilled'}, {status: 'fulfilled'}]);
  });

  test.each([
    ['is refused', {status: 401}, 'old-session-token'],
    ['is none', {status: 200}, 'old-session-token'],
    ['does not help either', {status: 200, body: {jwt: 'another-token'}}, 'another-token'],
  ])('fails when the new one %s', async (_, refresh, token) => {
    expire(refresh);
    const refused = {status: 'rejected', reason: {response: {status: 401}}};
    expect(await send()).toMatchObject([refused, refused]);
    expect(client.getAuthToken()).toBe(token);
  });
});

test('a refused request does not go out again in the name of the next person', async () => {
  client.setAuthToken('old-session-token');
  client.addAuthStoreContext({
    isSettled: true,
    resetToken: async () => {},
    renewToken: async () => {
      void session.end();
      client.setAuthToken('token-of-the-next-person');
    },
  });
  testWorld.faults['*'] = {status: 401};
  await expect(client.patch('/user', {weight: 50})).rejects.toThrow();
  expect(testWorld.calls).toHaveLength(1);
});

test('a token that arrives after the log-out is dropped', async () => {
  client.setAuthToken('old-session-token');
  await AsyncStorage.clear();
  testWorld.faults['*'] = {status: 200, body: {jwt: 'new-session-token'}};
  const stop = testWorld.arrivals.subscribe(() => {
    void session.end();
    client.setAuthToken('');
  });
  await expect(client.refreshToken()).rejects.toThrow('session has ended');
  stop();
  expect(client.getAuthToken()).toBe('');
  expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY)).toBeNull();
});

describe('the log of exchanges', () => {
  test('holds neither tokens nor codes, at any depth', async () => {
    client.setAuthToken('secret-session-token');
    const secrets = {data: {jwt: 'secret-answer-token', firebase_token: 'secret-firebase-token'}};
    testWorld.faults = {
      'POST /orvello/user/login': {status: 200, body: secrets},
      'POST /auth/login': {status: 503, body: secrets},
      'GET /playlist': {status: 500, body: '<p>Wrong password: secret</p>'},
      'GET /user': {status: 500, body: {errors: [{message: 'No secret@example.com'}], code: 7}},
    };
    const body = {phoneCode: '4711', list: [{otp: 4712, accessToken: 'secret-access-token'}]};
    await client.post('/orvello/user/login', body);
    await client.post('/auth/login', {phone_code: '4713'}).catch(() => {});
    await client.get('/playlist').catch(() => {});
    await client.get('/user').catch(() => {});
    const records = log.mock.calls.map(([severity, , event, data]) => ({severity, event, data}));
    expect(records).toMatchObject([
      {severity: LogSeverity.INFO, event: 'network_request', data: {request: {method: 'post'}}},
      {severity: LogSeverity.ERROR, event: 'network_error', data: {status: 503}},
      {severity: LogSeverity.ERROR, event: 'network_error', data: {data: '[REDACTED]'}},
      {data: {data: {errors: [{message: '[REDACTED]'}], code: 7}}},
    ]);
    expect(JSON.stringify(records)).not.toMatch(/secret|471\d/);
    expect(JSON.stringify(records)).toContain('***-token');
  });

  test.each([
    ['/playlist/feedback', 200],
    ['/questionnaire', 200],
    ['/questionnaire/getinfo', 200],
    ['/questionnaire/pain-area', 500],
    ['/care-plan/switch', 200],
  ])('does not hold what %s asks and answers (status %i)', async (path, status) => {
    testWorld.faults = {'*': {status, body: {pain: 7, area: 'knee'}}};
    await client.post(path, [{pain: 7}], {params: {area: 'knee'}}).catch(() => {});
    expect(log).toHaveBeenCalledTimes(1);
    expect(JSON.stringify(log.mock.calls)).toContain(path);
    expect(JSON.stringify(log.mock.calls)).not.toMatch(/knee|"pain"/);
  });

  test('never fails the request', async () => {
    const consoleError = jest.spyOn(console, 'error').mockImplementation(() => {});
    log.mockImplementation(() => {
      throw new Error('full');
    });
    await expect(client.get('/playlist')).resolves.toEqual({firstName: 'Ana'});
    expect(consoleError.mock.calls[0]?.[0]).toBe('Error in logNetworkRequest: ');
  });
});

describe('a failure', () => {
  const steps: string[] = [];
  const step = (name: string) => async () => {
    steps.push(name);
    throw new Error('storage is full');
  };

  beforeEach(() => {
    steps.length = 0;
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    client.addUserStoreContext({clearUserdata: step('clear'), logoutUser: step('log out')});
    client.addAuthStoreContext({
      isSettled: true,
      resetToken: step('reset token'),
      renewToken: step('renew'),
    });
    client.addPeripheralStoreContext({disconnect: step('disconnect')});
    client.setAuthToken('token');
  });

  const forcedLogOut = ['clear', 'log out', 'reset token', 'disconnect'];
  test.each([
    [401, ['renew']],
    [403, forcedLogOut],
    [422, forcedLogOut],
    [500, []],
  ])('with status %i leads to %j', async (status, expectedSteps) => {
    const reachable: boolean[] = [];
    client.addServerListener(isReachable => reachable.push(isReachable));
    testWorld.faults['*'] = {status, body: {message: 'No'}};
    await expect(client.get('/playlist')).rejects.toMatchObject({
      config: {url: '/playlist'},
      response: {status, data: {message: 'No'}},
    });
    expect(steps).toEqual(expectedSteps);
    expect(reachable).toEqual([true]);
  });

  test.each([{status: 500}, {isStalled: true}])(
    'can be printed without the token: %p',
    async fault => {
      client.setAuthToken('secret-session-token');
      testWorld.faults['*'] = fault;
      const error = await client.get('/playlist', {timeout: 30}).catch(reason => reason);
      expect(inspect(error, {depth: 10})).not.toContain('secret');
    },
  );

  test('with the page of a firewall leaves the user and their data here', async () => {
    testWorld.faults['*'] = {status: 403, body: '<html>Request blocked</html>'};
    await expect(client.get('/playlist')).rejects.toMatchObject({response: {status: 403}});
    expect(steps).toEqual([]);
  });

  test('of a sign-in leaves everything here that waits for somebody to return', async () => {
    client.setAuthToken(null);
    testWorld.faults['*'] = {status: 422};
    await expect(client.post('/login', {}, {isSignIn: true})).rejects.toThrow();
    expect(steps).toEqual([]);
  });

  test('from an earlier session does not sign out the next person', async () => {
    testWorld.faults['*'] = {status: 403};
    const stop = testWorld.arrivals.subscribe(() => void session.end());
    await expect(client.get('/playlist')).rejects.toThrow();
    stop();
    expect(steps).toEqual([]);
  });

  test('without any answer opens the no-internet dialog, once per screen while signed in', async () => {
    let top = 'MainStack';
    const opened: string[] = [];
    const container = {
      getRootState: () => ({routes: [{name: 'First'}, {name: top}]}),
      navigate: (route: string) => opened.push(`${route} over ${top}`),
    };
    client.setNavigationRef({current: container});
    simulatedPhone.turn({network: 'offline'});
    const fail = () =>
      expect(client.get('/playlist')).rejects.toMatchObject({code: AxiosError.ERR_NETWORK});
    client.setAuthToken('token');
    await fail();
    await fail();
    top = 'NoInternetModal';
    await fail();
    top = 'SettingsStack';
    await fail();
    expect(opened).toEqual([
      'NoInternetModal over MainStack',
      'NoInternetModal over NoInternetModal',
    ]);
    client.setAuthToken();
    await fail();
    await fail();
    expect(opened).toHaveLength(4);
  });

  test.each([
    ['background', 0],
    ['inactive', 1],
  ] as const)('while the app was "%s" opens %i no-internet dialogs', async (appState, count) => {
    const navigate = jest.fn();
    client.setNavigationRef({current: {getRootState: () => undefined, navigate}});
    client.setAuthToken();
    testWorld.faults['*'] = {isAnswerLost: true};
    MobileDevice.start();
    const stop = testWorld.arrivals.subscribe(() => {
      simulatedPhone.turn({appState});
      simulatedPhone.turn({appState: 'active'});
    });
    await expect(client.get('/playlist')).rejects.toThrow();
    stop();
    expect(navigate).toHaveBeenCalledTimes(count);

    await expect(client.get('/playlist')).rejects.toThrow();
    expect(navigate).toHaveBeenCalledTimes(count + 1);
    MobileDevice.stop();
  });

  test('by time-out leaves the server reachable and opens no dialog', async () => {
    const reachable: boolean[] = [];
    const navigate = jest.fn();
    client.addServerListener(isReachable => reachable.push(isReachable));
    client.setNavigationRef({current: {getRootState: () => undefined, navigate}});
    testWorld.faults['*'] = {isStalled: true};
    await expect(client.get('/playlist', {timeout: 30})).rejects.toMatchObject({
      code: AxiosError.ECONNABORTED,
    });
    expect(reachable).toEqual([true]);
    expect(navigate).not.toHaveBeenCalled();
  });
});

/*
 * Runs RestClient and its offline queue against a simulated phone and a test server that records
 * what reaches it. A test starts a client with startApp, sends feedback with isInternetRetry so
 * that requestMiddleware queues it, and switches the network. settle then lets the queue come to
 * rest before the received bodies, the stored queue or the tasks in memory are compared. Storage
 * outlives closeApp, so a second startApp plays the next run of the app. The clients, the user and
 * the test server are shared, and set up anew before each test.
 */
import {testWorld} from '@simulator/testing/testWorld';
import {waitFor} from '@testing-library/react-native';
import {makeAutoObservable} from 'mobx';
import {UNSYNCED_API_REQUESTS} from '@/constants/storageKeys';
import {keyValueStore} from '@/platform/keyValueStore';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {RestClient} from './ApiService';

const FEEDBACK = '/playlist/feedback';

/** Who is signed in, as the user store shows it. */
class SignedInUser {
  currentUser: {userId: string} | null = null;

  constructor() {
    // RestClient.getSender reads currentUser, and has to be asked again once somebody is signed
    // in. With a plain field MobX would notice no change.
    makeAutoObservable(this);
  }

  setUser(userId: string | null) {
    this.currentUser = userId ? {userId} : null;
  }

  clearUserdata = async () => {};
  logoutUser = async () => {};
}

let clients: RestClient[];
let user: SignedInUser;

beforeAll(() => MobileDevice.start());
afterAll(() => MobileDevice.stop());

beforeEach(async () => {
  await AsyncStorage.clear();
  simulatedPhone.reset();
  testWorld.reset();
  // The answer for whatever has no entry of its own; a key such as "POST /playlist/feedback" goes
  // before it.
  testWorld.faults = {'*': {status: 200}};
  clients = [];
  user = new SignedInUser();
});

/** The app starts, and somebody is signed in. */
const startApp = (userId: string, token: string) => {
  // No auth store is added here, so isTokenSettled falls back to true and neither send nor
  // getSender waits for a token search.
  const client = new RestClient();
  clients.push(client);
  client.addUserStoreContext(user);
  client.requestRetryService.init();
  client.setAuthToken(token);
  user.setUser(userId);
  return client;
};

const closeApp = () => {
  for (const client of clients) {
    client.requestRetryService.dispose();
  }
  clients = [];
};

/**
 * Resolves to a word in either case, so a test can await a send that fails offline without
 * catching it.
 */
const sendFeedback = (client: RestClient, playlistId: number) =>
  client.post(FEEDBACK, [{playlistId}], {isInternetRetry: true}).then(
    () => 'sent',
    () => 'failed',
  );

afterEach(closeApp);

/** Until everything under way has come to rest. */
const settle = async () => {
  // The pause lets the reactions to a network or user change get going; retryTasks is then awaited
  // for each client still open.
  await new Promise(resolve => setTimeout(resolve, 50));
  await Promise.all(clients.map(client => client.requestRetryService.retryTasks()));
};

const received = () => testWorld.calls.map(({body}) => body);

test('feedback made offline arrives later, once, in order and in the form that the backend reads', async () => {
  const client = startApp('ana', 'first');
  simulatedPhone.turn({network: 'offline'});
  expect(await sendFeedback(client, 1)).toBe('failed');
  await sendFeedback(client, 2);
  // The token changes while both requests wait. They must go out with the one that is valid on
  // sending, not the one they were made with.
  client.setAuthToken('second');
  simulatedPhone.turn({network: 'online'});
  await settle();
  expect(received()).toEqual([[{playlist_id: 1}], [{playlist_id: 2}]]);
  expect(testWorld.calls[0]?.headers.authorization).toBe('Bearer second');
  expect(await AsyncStorage.get(UNSYNCED_API_REQUESTS)).toEqual({});
});

test('feedback outlives the app, without the token, and waits for its owner', async () => {
  const client = startApp('ana', 'old-token');
  simulatedPhone.turn({network: 'offline'});
  await sendFeedback(client, 1);
  await settle();
  closeApp();
  expect(JSON.stringify(await AsyncStorage.get(UNSYNCED_API_REQUESTS))).not.toContain('old-token');

  simulatedPhone.turn({network: 'online'});
  const restarted = startApp('ben', 'token-of-ben');
  await settle();
  expect(received()).toEqual([]);
  // Signing out first keeps getSender from pairing ben's id with ana's token between the two
  // steps.
  user.setUser(null);
  restarted.setAuthToken('token-of-ana');
  user.setUser('ana');
  await settle();
  expect(received()).toEqual([[{playlist_id: 1}]]);
  expect(testWorld.calls[0]?.headers.authorization).toBe('Bearer token-of-ana');
});

test('what an earlier run has left is not lost when the phone can’t read it at first', async () => {
  const client = startApp('ana', 'token');
  simulatedPhone.turn({network: 'offline'});
  await sendFeedback(client, 1);
  await settle();
  closeApp();

  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  // Only the first read of the new run fails. Feedback 2 is queued in that run, and saving it must
  // not overwrite the stored feedback 1.
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValueOnce(new Error('disk error'));
  await sendFeedback(startApp('ana', 'token'), 2);
  await settle();
  closeApp();

  simulatedPhone.turn({network: 'online'});
  startApp('ana', 'token');
  await settle();
  expect(received()).toEqual([[{playlist_id: 1}], [{playlist_id: 2}]]);
});

test('stored entries that are no requests hold nothing up', async () => {
  await AsyncStorage.set(UNSYNCED_API_REQUESTS, {damaged: null, unknown: 5});
  const client = startApp('ana', 'first');
  simulatedPhone.turn({network: 'offline'});
  await sendFeedback(client, 1);
  simulatedPhone.turn({network: 'online'});
  await settle();
  expect(received()).toEqual([[{playlist_id: 1}]]);
});

test('what is refused with an old token goes out with a new one', async () => {
  const client = startApp('ana', 'old');
  simulatedPhone.turn({network: 'offline'});
  await sendFeedback(client, 1);
  client.addAuthStoreContext({
    isSettled: true,
    resetToken: async () => {},
    renewToken: async () => {
      // The server accepts requests only from here on, so the queue can't empty unless the 401 has
      // led to a renewal.
      testWorld.faults = {'*': {status: 200}};
      // replaceToken compares the refused token with the current one, so the renewal counts only
      // if it changes authToken.
      client.setAuthToken('new');
    },
  });
  testWorld.faults = {'*': {status: 401}};
  simulatedPhone.turn({network: 'online'});
  await waitFor(() => expect(client.requestRetryService.tasks).toEqual({}));
});

test('a first send that succeeds after all is not repeated', async () => {
  const client = startApp('ana', 'token');
  simulatedPhone.turn({network: 'reachability unknown'});
  // The phone finds out that it is online while the answer is still on its way.
  const stop = testWorld.arrivals.subscribe(() => simulatedPhone.turn({network: 'online'}));
  expect(await sendFeedback(client, 1)).toBe('sent');
  stop();
  await settle();
  expect(received()).toHaveLength(1);
});

test('a refused request stays and is offered again, while the others go on', async () => {
  const client = startApp('ana', 'token');
  simulatedPhone.turn({network: 'offline'});
  await sendFeedback(client, 1);
  await client.post('/item/action', [{itemId: 2}], {isInternetRetry: true}).catch(() => {});
  testWorld.faults[`POST ${FEEDBACK}`] = {status: 400};
  simulatedPhone.turn({network: 'online'});
  await settle();
  // The keys are in snake case because requestMiddleware converts the body before it hands it to
  // the queue.
  expect(Object.values(client.requestRetryService.tasks)).toMatchObject([
    {data: [{playlist_id: 1}]},
  ]);
  // Forgets the refused attempt, so that the last check counts just the new offer.
  testWorld.calls = [];
  testWorld.faults = {'*': {status: 200}};
  simulatedPhone.turn({network: 'offline'});
  simulatedPhone.turn({network: 'online'});
  await settle();
  expect(received()).toEqual([[{playlist_id: 1}]]);
});

// The number is how often the feedback reaches the server. With 503 the first send fails but isn't
// refused for good, so its task stays and the resend gets 200: 2 arrivals. With 400
// errorMiddleware settles the task at once: 1 arrival. Either way nothing stays in storage.
test.each([
  ['a failing server', {status: 503}, 2],
  ['an answer that gets lost', {isAnswerLost: true}, 2],
  ['a refusal', {status: 400}, 1],
  ['the page of a log-in', {status: 200, body: '<html>'}, 2],
  ['the page of a server without the backend', {status: 404, body: '<html>'}, 2],
])('feedback made online meets %s', async (_, fault, times) => {
  const client = startApp('ana', 'token');
  testWorld.faults = {'*': {status: 200}, [`POST ${FEEDBACK}`]: {...fault, isOnce: true}};
  expect(await sendFeedback(client, 1)).toBe('failed');
  await settle();
  expect(received()).toHaveLength(times);
  expect(await AsyncStorage.get(UNSYNCED_API_REQUESTS)).toEqual({});
});

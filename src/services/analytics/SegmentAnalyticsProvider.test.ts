import {SimulatedSegmentClient} from '@/platform/segment/index.web';
import {SimulatedDisk} from '@/platform/simulatedDisk';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {uxcamSdk} from '@/platform/uxcam/index.web';
import {Logger} from '@/services/logger/Logger';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {SegmentProvider} from './SegmentAnalyticsProvider';

const FLUSH_INTERVAL = 30_000;

/** Where the events of an earlier run wait. */
const disk = new SimulatedDisk('segment');

const flags = jest.spyOn(FirebaseRCService, 'getFeatureFlags');
const log = jest.spyOn(Logger, 'log').mockImplementation();
const fetchMock = jest.spyOn(globalThis, 'fetch');
const answer = async (status: number) => new Response(null, {status});

/** The events of each upload. */
const uploads = () =>
  fetchMock.mock.calls.map(([, request]) => JSON.parse(String(request?.body)).args);

let provider: SegmentProvider;

/** The simulated client behind the provider, whose schedule and batch size a test can set. */
const currentClient = (): SimulatedSegmentClient => {
  if (provider.segmentClient instanceof SimulatedSegmentClient) {
    return provider.segmentClient;
  }
  throw new Error('Segment is not set up');
};

beforeEach(() => {
  jest.useFakeTimers();
  disk.remove(...disk.keys);
  simulatedPhone.reset();
  uxcamSdk.calls = [];
  log.mockClear();
  flags.mockReturnValue({analytics: {is_segment_enabled: true}});
  fetchMock.mockReset().mockImplementation(() => answer(200));
  provider = new SegmentProvider();
  provider.start();
});

afterEach(() => {
  provider.stop();
  jest.useRealTimers();
});

test('says who the user is, and marks events of visitors and test users', async () => {
  await provider.logEvent('before_setup', {});
  await provider.setup();
  await provider.logEvent('tab_tapped', {tabName: 'stats'});
  await provider.registerUser('', 'ignored', 'N');
  await provider.registerUser('ana', 'e1', 'Y');
  await provider.logEvent('screen_loaded', {screenName: 'home'});
  await provider.logEvent('mps_screen_loaded', {});
  await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);

  const member = {b2b_eid: 'e1', isAnonymous: false};
  expect(uploads()).toMatchObject([
    [
      {
        type: 'track',
        event: 'tab_tapped',
        properties: {tabName: 'stats', b2b_eid: '', isAnonymous: true},
      },
      {type: 'identify', userId: 'ana', traits: {userId: 'ana', b2b_eid: 'e1', test: 'Y'}},
      {type: 'screen', name: 'home', properties: member},
      {type: 'track', event: 'mps_screen_loaded', properties: member},
    ],
  ]);
});

test('forgets who has signed out', async () => {
  await provider.setup();
  await provider.registerUser('ana', 'e1', 'N');
  await provider.unsubscribe();
  await provider.registerUser('', 'e2', 'N');
  await provider.logEvent('tab_tapped', {});
  await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
  const [, event] = uploads().flat();
  expect(event).toMatchObject({event: 'tab_tapped', properties: {b2b_eid: '', isAnonymous: true}});
  expect(event).not.toHaveProperty('userId');
});

test('switched off remotely, nothing is sent and the phone is described in texts', async () => {
  flags.mockReturnValue({});
  await provider.setup();
  await provider.registerUser('ana', 'e1', 'N');
  await provider.logEvent('tab_tapped', {});
  await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
  expect(fetchMock).not.toHaveBeenCalled();
  expect(provider.getDeviceProperties()).toMatchObject({locale: 'en-US', os: {name: 'ios'}});
});

test('a client that was replaced leaves its events to the next one and reports no more', async () => {
  await provider.setup();
  await provider.logEvent('tab_tapped', {});
  await provider.setup();
  simulatedPhone.turn({appState: 'background'});
  await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
  expect(uploads().flat()).toMatchObject([
    {event: 'tab_tapped'},
    {event: 'Application Backgrounded'},
  ]);
});

describe('the upload', () => {
  const track = async (count: number, name = 'event', properties = {}) => {
    for (let index = 0; index < count; index += 1) {
      await provider.logEvent(name, properties);
    }
  };

  test('goes in chunks; a refused one stays queued and is logged', async () => {
    await provider.setup();
    const client = currentClient();
    client.maxBatchSize = 4;
    await track(10);
    fetchMock.mockImplementationOnce(() => answer(200)).mockImplementationOnce(() => answer(500));
    await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
    expect(uploads().map(events => events.length)).toEqual([4, 4, 2]);
    expect(client.queue).toHaveLength(4);
    expect(log).toHaveBeenCalledWith(5, 'ANALYTICS', 'send_to_segment_failure', {
      error: `Url: ${simulatedPhone.worldUrl}/sdk/segment StatusCode: 500`,
    });

    await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
    expect(client.queue).toEqual([]);
  });

  test('keeps below the size that Segment takes', async () => {
    await provider.setup();
    await track(3, 'event', {text: 'x'.repeat(150_000)});
    await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
    expect(uploads().map(events => events.length)).toEqual([2, 1]);
  });

  test('that never succeeds leaves the newest thousand events', async () => {
    await provider.setup();
    fetchMock.mockRejectedValue(new TypeError('Network request failed'));
    await track(1, 'oldest');
    await track(1000);
    await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
    const {queue} = currentClient();
    expect(queue).toHaveLength(1000);
    expect(queue[0]?.event).toBe('event');
  });

  test('of slow events is not started a second time', async () => {
    await provider.setup();
    let finish = (_: Response) => {};
    fetchMock.mockReturnValueOnce(new Promise(resolve => (finish = resolve)));
    await track(40);
    expect(fetchMock).toHaveBeenCalledTimes(1);
    finish(await answer(200));
    await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
    expect(uploads().map(events => events.length)).toEqual([20, 20]);
  });

  test('that gets no answer does not keep back all later ones', async () => {
    await provider.setup();
    fetchMock.mockReturnValueOnce(new Promise(() => {}));
    await track(1);
    await jest.advanceTimersByTimeAsync(20 * FLUSH_INTERVAL);
    expect(currentClient().queue).toEqual([]);
  });

  test('tells which posture intervals have arrived, once for all, and not for a firewall’s page', async () => {
    await provider.setup();
    const arrived = jest.fn();
    provider.registerIntervalsSentCb(arrived);
    await track(1, 'qmb_posture_interval', {intervals: '[1,2]'});
    await track(1, 'posture_interval', {intervals: '[3,4,5]'});
    await track(1, 'posture_interval', {intervals: 'damaged'});
    fetchMock.mockImplementationOnce(async () => new Response('<html>Blocked</html>'));
    await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
    expect(arrived).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
    expect(arrived.mock.calls).toEqual([[[1, 2, 3, 4, 5]]]);
  });
});

test('session recordings show the same events', async () => {
  await provider.setup();
  await provider.registerUser('ana', 'e1', 'N');
  await provider.setProperties({age: 30, name: 'Ana', address: {city: 'Lima'}});
  await provider.logEvent('tab_tapped', {index: 2});
  await provider.logEvent('screen_loaded', {screenName: 'home'});
  expect(uxcamSdk.calls.map(({call, args}) => [call, ...args])).toEqual([
    ['setUserIdentity', 'ana'],
    ['setUserProperty', 'userId', 'ana'],
    ['setUserProperty', 'b2b_eid', 'e1'],
    ['setUserIdentity', 'ana'],
    ['setUserProperty', 'age', 30],
    ['setUserProperty', 'name', 'Ana'],
    ['logEvent', 'tab_tapped', {index: '2', b2b_eid: 'e1', isAnonymous: 'false'}],
    ['tagScreenName', 'home'],
  ]);
});

test('a full disk costs events, not the work that they tell about', async () => {
  await provider.setup();
  simulatedPhone.turn({isDiskFull: true});
  const client = currentClient();
  await expect(client.track('tab_tapped', {})).resolves.toBeUndefined();
  expect(client.queue).toEqual([]);

  simulatedPhone.turn({isDiskFull: false});
  await client.track('tab_tapped', {});
  expect(client.queue).toMatchObject([{event: 'tab_tapped'}]);
});

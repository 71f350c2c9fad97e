import {Database} from '@/database/Database';
import {openDatabase} from '@/platform/sqlite';
import {Logger} from '@/services/logger/Logger';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {KafkaEventUploader} from './KafkaEventService';

const PERIOD = 10_000;

const init = jest.spyOn(FirebaseRCService, 'init').mockResolvedValue();
const config = jest.spyOn(FirebaseRCService, 'getKafkaConfig');
const flags = jest.spyOn(FirebaseRCService, 'getFeatureFlags');
const log = jest.spyOn(Logger, 'log').mockImplementation();
const fetchMock = jest.spyOn(globalThis, 'fetch');

const answer = async (status: number, statusText = '') => new Response(null, {status, statusText});
const requests = () =>
  fetchMock.mock.calls.map(([, request]) => ({
    headers: request?.headers,
    events: JSON.parse(String(request?.body)).events,
  }));
const uploadSizes = () => requests().map(({events}) => events.length);
const queued = () => Database.kafkaEvents?.getAllEvents().length;

let service: KafkaEventUploader;

const send = async (count: number) => {
  for (let index = 0; index < count; index += 1) {
    await service.sendEvent({
      event_type: `event_${index}`,
      event_properties: {},
      user_id: 'ana',
      segment_properties: {locale: 'es-MX', os: {name: 'ios', version: '18'}, tags: ['a']},
    });
  }
};

beforeEach(async () => {
  await Database.openLocalConnection();
  Database.clearDatabase();
  jest.useFakeTimers();
  log.mockClear();
  init.mockClear();
  config.mockReturnValue({satellite_list: []});
  flags.mockReturnValue({analytics: {is_kafka_analytics_enabled: true}});
  fetchMock.mockReset().mockImplementation(() => answer(200));
  service = new KafkaEventUploader();
  service.start();
  await jest.advanceTimersByTimeAsync(0);
});

afterEach(() => {
  service.stopEventSending();
  jest.useRealTimers();
});

test('a backlog drains batch by batch, then the timer rests until the next event', async () => {
  await send(45);
  await jest.advanceTimersByTimeAsync(3 * PERIOD);
  expect(uploadSizes()).toEqual([20, 20, 5]);
  await jest.advanceTimersByTimeAsync(PERIOD);
  expect(service.interval).toBeUndefined();

  service.BATCH_TIME_IN_SECS = 60;
  await send(1);
  await jest.advanceTimersByTimeAsync(59_000);
  expect(fetchMock).toHaveBeenCalledTimes(3);
  await jest.advanceTimersByTimeAsync(1_000);
  expect(uploadSizes()).toEqual([20, 20, 5, 1]);
});

test('an uploaded event has the facts about the phone at its top level', async () => {
  await send(1);
  await jest.advanceTimersByTimeAsync(PERIOD);
  expect(requests()[0]?.events).toEqual([
    {
      source: 'ORVELLO_APP',
      destinations: [],
      id: 'ana',
      metadata: {
        event_type: 'event_0',
        event_properties: {},
        user_id: 'ana',
        locale: 'es-MX',
        os_name: 'ios',
        os_version: '18',
        tags: ['a'],
      },
    },
  ]);
});

test('a refused key is read anew, and the same events go out with it', async () => {
  await send(2);
  fetchMock.mockImplementationOnce(() => answer(401, 'Unauthorized'));
  config.mockReturnValue({KAFKA_EVENTS_PUBLIC_API_KEY_development: 'new-key'});
  await jest.advanceTimersByTimeAsync(PERIOD);
  expect(log).toHaveBeenCalledWith(5, 'ANALYTICS', 'send_to_kafka_failure', {
    error: 'Failed to send events, response code: Unauthorized',
  });

  await jest.advanceTimersByTimeAsync(PERIOD);
  expect(uploadSizes()).toEqual([2, 2]);
  expect(requests().map(({headers}) => headers)).toMatchObject([
    {'X-Api-Key': ''},
    {'X-Api-Key': 'new-key'},
  ]);
  expect(queued()).toBe(0);
});

test('events wait while there is no network', async () => {
  await send(1);
  fetchMock.mockRejectedValueOnce(new TypeError('Network request failed'));
  await jest.advanceTimersByTimeAsync(PERIOD);
  expect(queued()).toBe(1);
  expect(log).toHaveBeenCalledWith(5, 'ANALYTICS', 'send_to_kafka_failure', {
    error: 'Failed to send events, error message: Network request failed',
  });
  await jest.advanceTimersByTimeAsync(PERIOD);
  expect(queued()).toBe(0);
});

test('an endpoint that stays away is asked ever less often, and then gets everything', async () => {
  await send(21);
  fetchMock.mockImplementation(() => answer(503));
  await jest.advanceTimersByTimeAsync(24 * 60 * 60_000);
  expect(fetchMock.mock.calls.length).toBeLessThan(40);
  expect(queued()).toBe(21);

  fetchMock.mockImplementation(() => answer(200));
  await jest.advanceTimersByTimeAsync(60 * 60_000 + 2 * PERIOD);
  expect(queued()).toBe(0);
});

test('events wait on when a web page comes in place of an answer', async () => {
  await send(1);
  fetchMock.mockImplementationOnce(async () => new Response('<html>Our wifi</html>'));
  await jest.advanceTimersByTimeAsync(PERIOD);
  expect(queued()).toBe(1);
});

test('a batch that is refused for good does not hold up the one behind it', async () => {
  await send(21);
  fetchMock.mockImplementationOnce(() => answer(400));
  await jest.advanceTimersByTimeAsync(2 * PERIOD);
  expect(uploadSizes()).toEqual([20, 1]);
  expect(queued()).toBe(0);
});

test('a slow upload is not started twice and leaves later events alone', async () => {
  await send(1);
  let finish = (_: Response) => {};
  fetchMock.mockReturnValueOnce(new Promise(resolve => (finish = resolve)));
  await jest.advanceTimersByTimeAsync(3 * PERIOD);
  await send(1);
  expect(fetchMock).toHaveBeenCalledTimes(1);
  finish(await answer(200));
  await jest.advanceTimersByTimeAsync(0);
  expect(queued()).toBe(1);
});

test('a damaged event is dropped with one log line and the others get through', async () => {
  await send(1);
  const database = await openDatabase('default.db', () => {});
  database.execute("UPDATE KafkaQueuedEvent SET metadata = '{damaged'");
  await send(2);
  await jest.advanceTimersByTimeAsync(PERIOD);
  expect(uploadSizes()).toEqual([2]);
  expect(log).toHaveBeenCalledTimes(1);
  expect(queued()).toBe(0);
});

test('switched off remotely, nothing is uploaded', async () => {
  flags.mockReturnValue({});
  await service.fetchFirebaseFields();
  await send(1);
  await jest.advanceTimersByTimeAsync(2 * PERIOD);
  expect(fetchMock).not.toHaveBeenCalled();
});

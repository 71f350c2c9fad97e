import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {CoralogixLogger} from './CoralogixLogger';
import type {LogAdditionalInfo} from './types';

const FIVE_MINUTES = 300_000;

const additionalInfo: LogAdditionalInfo = {};
const fetchMock = jest.spyOn(globalThis, 'fetch');
let logger: CoralogixLogger;

const answer = (status: number) => new Response(null, {status});

const log = async (count: number, eventMsg?: string) => {
  for (let index = 0; index < count; index += 1) {
    void logger.log({
      severity: LogSeverity.INFO,
      tag: LogTag.BLE,
      event: QAEvents.SCAN_STARTED,
      eventMsg,
      additionalInfo,
      logSessionId: '12',
    });
  }
  await jest.advanceTimersByTimeAsync(0);
};

const sentEntries = (request: number) =>
  JSON.parse(String(fetchMock.mock.calls[request]?.[1]?.body));

beforeEach(() => {
  jest.useFakeTimers({now: 1_000});
  simulatedPhone.reset();
  fetchMock.mockReset().mockResolvedValue(answer(200));
  logger = new CoralogixLogger();
  logger.start();
});

afterEach(() => {
  logger.shutDown();
  jest.useRealTimers();
});

test('a few records wait for the timer, the fifteenth sends all at once', async () => {
  await log(14);
  expect(fetchMock).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(FIVE_MINUTES);
  expect(sentEntries(0)).toHaveLength(14);

  await log(15);
  expect(sentEntries(1)).toHaveLength(15);
  expect(logger.pendingLogs).toEqual([]);
});

test('in the background all records wait for the timer', async () => {
  simulatedPhone.turn({appState: 'background'});
  await log(60);
  expect(fetchMock).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(FIVE_MINUTES);
  expect(sentEntries(0)).toHaveLength(60);
});

test('a record carries its own time and the surroundings of the moment it leaves', async () => {
  await log(1, 'hello');
  jest.setSystemTime(5_000);
  additionalInfo.user = {id: 'ana', env: 'qa', sub: null};
  await jest.advanceTimersByTimeAsync(FIVE_MINUTES);

  const [url, request] = fetchMock.mock.calls[0] ?? [];
  expect(url).toMatch(/\/logs$/);
  expect(request).toMatchObject({
    method: 'POST',
    headers: {
      'Content-Type': 'application/json',
      Authorization: 'Bearer simulated-log-token',
    },
  });
  expect(sentEntries(0)).toEqual([
    {
      applicationName: 'velmo-kindra',
      subsystemName: 'dev',
      timestamp: 1_000,
      severity: 3,
      text: JSON.stringify({eventMsg: 'hello', additionalInfo}),
      methodName: 'scan_started',
      threadId: '12',
      category: 'BLE',
    },
  ]);
});

test('what is logged during an upload waits for the next one', async () => {
  let finish = (_: Response) => {};
  fetchMock.mockReturnValueOnce(new Promise(resolve => (finish = resolve)));
  await log(15);
  await log(16, 'later');
  expect(fetchMock).toHaveBeenCalledTimes(1);

  finish(answer(200));
  await jest.advanceTimersByTimeAsync(0);
  expect(logger.pendingLogs.map(entry => entry.text.eventMsg)).toEqual(Array(16).fill('later'));
});

test('a refused or failed batch stays, and is sent again after ever longer waits', async () => {
  const consoleError = jest.spyOn(console, 'error').mockImplementation();
  fetchMock.mockResolvedValueOnce(answer(500));
  await log(15);
  await log(1);
  expect(fetchMock).toHaveBeenCalledTimes(1);

  fetchMock.mockRejectedValueOnce(new TypeError('Network request failed'));
  await jest.advanceTimersByTimeAsync(60_000);
  await log(1);
  expect(consoleError).toHaveBeenCalledWith(
    'Error sending logs to Coralogix',
    expect.any(TypeError),
  );

  await jest.advanceTimersByTimeAsync(60_000);
  await log(1);
  expect(fetchMock).toHaveBeenCalledTimes(2);
  await jest.advanceTimersByTimeAsync(60_000);
  await log(1);
  expect(sentEntries(2)).toHaveLength(19);
  expect(logger.pendingLogs).toEqual([]);

  await log(15);
  expect(sentEntries(3)).toHaveLength(15);
});

test('what has gathered goes out in small requests, one of which may be refused for good', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  fetchMock.mockResolvedValueOnce(answer(503));
  await log(250);
  await jest.advanceTimersByTimeAsync(60_000);
  // Gateways say it with a page.
  fetchMock.mockResolvedValueOnce(new Response('<html>Too large</html>', {status: 413}));
  await log(1);
  expect(sentEntries(1)).toHaveLength(100);
  expect(logger.pendingLogs).toHaveLength(151);

  await jest.advanceTimersByTimeAsync(120_000);
  await log(1, 'x'.repeat(200_000));
  expect([2, 3].map(index => sentEntries(index).length)).toEqual([100, 52]);
  expect(String(fetchMock.mock.calls[3]?.[1]?.body).length).toBeLessThan(30_000);
  expect(logger.pendingLogs).toEqual([]);
});

test('a server that never answers does not hold the log back for ever', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  fetchMock.mockImplementationOnce(
    (_, request) =>
      new Promise((_resolve, reject) =>
        request?.signal?.addEventListener('abort', () => reject(new Error('Aborted'))),
      ),
  );
  await log(15);
  await jest.advanceTimersByTimeAsync(120_000);
  await log(1);
  expect(sentEntries(1)).toHaveLength(16);
});

test('offline, the newest thousand records are kept', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  fetchMock.mockRejectedValue(new TypeError('Network request failed'));
  await log(1, 'oldest');
  await log(1000);
  expect(logger.pendingLogs).toHaveLength(1000);
  expect(logger.pendingLogs[0]?.text.eventMsg).toBeUndefined();
  await log(50, 'x'.repeat(10_000));
  expect(logger.pendingLogs).toHaveLength(30);
});

test('after hours without a network the log goes out within minutes', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  fetchMock.mockRejectedValue(new TypeError('Network request failed'));
  await log(1);
  await jest.advanceTimersByTimeAsync(100 * FIVE_MINUTES);
  fetchMock.mockResolvedValue(answer(200));
  await jest.advanceTimersByTimeAsync(FIVE_MINUTES);
  expect(logger.pendingLogs).toEqual([]);
});

test('after the shutdown only a full batch is sent', async () => {
  logger.shutDown();
  await log(1);
  await jest.advanceTimersByTimeAsync(2 * FIVE_MINUTES);
  expect(fetchMock).not.toHaveBeenCalled();
  await log(14);
  expect(fetchMock).toHaveBeenCalledTimes(1);
});

import {AxiosError, AxiosHeaders} from 'axios';
import {EventType} from '@/constants/itemEventTypes';
import {Database} from '@/database/Database';
import {sendEvents} from '@/services/api/requests/playlist';
import {EventReporter} from './EventReportingService';

jest.mock('@/services/api/requests/playlist', () => ({sendEvents: jest.fn()}));

const backend = jest.mocked(sendEvents);
const sentItems = () => backend.mock.calls.map(([actions]) => actions.map(item => item.item_id));

beforeEach(async () => {
  backend.mockReset();
  await Database.openLocalConnection();
  Database.clearDatabase();
});

test('actions wait until the backend takes them, also when the app ends meanwhile', async () => {
  jest.spyOn(console, 'debug').mockImplementation(() => {});
  const reporter = new EventReporter();
  await reporter.sendEvent(1, EventType.start);
  await reporter.sendEvent(1, EventType.pause);
  expect(sentItems()).toEqual([]);

  backend.mockRejectedValueOnce(new Error('offline'));
  await reporter.sendEvent(1, EventType.complete);
  await reporter.sendAllEventsToServer();
  const nextRun = new EventReporter();
  await nextRun.sendAllEventsToServer();
  expect(sentItems()).toEqual([
    [1, 1, 1],
    [1, 1, 1],
  ]);
});

test('an action that the backend will never take holds back none of the others', async () => {
  jest.spyOn(console, 'debug').mockImplementation(() => {});
  const reporter = new EventReporter();
  backend.mockImplementation(async actions => {
    if (actions.some(({item_id}) => item_id === 2)) {
      const config = {headers: new AxiosHeaders()};
      throw new AxiosError('Unknown item', AxiosError.ERR_BAD_REQUEST, config, null, {
        status: 404,
        statusText: '',
        headers: {},
        data: null,
        config,
      });
    }
  });
  for (const id of [1, 2, 3]) {
    await reporter.sendEvent(id, EventType.start);
  }
  await reporter.sendAllEventsToServer();
  expect(sentItems()).toEqual([[1, 2, 3], [1], [2], [3]]);
  expect(reporter.hasUnsentEvents).toBe(false);
});

test('an answer that comes after the sign-out takes nothing from the next person', async () => {
  const reporter = new EventReporter();
  backend.mockImplementationOnce(async () => {
    Database.clearDatabase();
    await reporter.sendEvent(5, EventType.start);
  });
  await reporter.sendEvent(4, EventType.start);
  await reporter.sendAllEventsToServer();
  await reporter.sendAllEventsToServer();
  expect(sentItems()).toEqual([[4], [5]]);
});

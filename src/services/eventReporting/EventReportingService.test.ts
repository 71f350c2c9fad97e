import {EventType} from '@/constants/itemEventTypes';
import {sendEvents} from '@/services/api/requests/playlist';
import {ItemActionReporter} from './EventReportingService';

jest.mock('@/services/api/requests/playlist', () => ({sendEvents: jest.fn()}));

const backend = jest.mocked(sendEvents);
const sentItems = () => backend.mock.calls.map(([actions]) => actions.map(item => item.item_id));

test('an action waits until the backend takes it, and only for the person who did it', async () => {
  jest.spyOn(console, 'debug').mockImplementation(() => {});
  const reporter = new ItemActionReporter();
  backend.mockRejectedValueOnce(new Error('offline'));
  await reporter.sendEvent(1, EventType.complete);
  await reporter.sendAllEventsToServer();
  await reporter.sendAllEventsToServer();
  expect(sentItems()).toEqual([[1], [1]]);

  backend.mockClear();
  await reporter.sendEvent(2, EventType.start);
  reporter.forgetPending();
  await reporter.sendEvent(3, EventType.start);
  await reporter.sendAllEventsToServer();
  expect(sentItems()).toEqual([[3]]);
});

test('an answer that comes after the sign-out takes nothing from the next person', async () => {
  const reporter = new ItemActionReporter();
  backend.mockClear();
  backend.mockImplementationOnce(async () => {
    reporter.forgetPending();
    await reporter.sendEvent(5, EventType.start);
  });
  await reporter.sendEvent(4, EventType.start);
  await reporter.sendAllEventsToServer();
  await reporter.sendAllEventsToServer();
  expect(sentItems()).toEqual([[4], [5]]);
});

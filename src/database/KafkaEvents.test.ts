import {openDatabase} from '@/platform/sqlite';
import {KafkaEvents} from './KafkaEvents';

const event = (name: string) => ({
  source: 'APP',
  destinations: ['crm'],
  metadata: {name},
  id: "o'ana",
});

test('events leave the queue in their order, and only those that were uploaded', async () => {
  const database = await openDatabase('kafka-events-test', KafkaEvents.schema);
  const queue = new KafkaEvents(database);
  for (const name of ['a', 'b', 'c']) {
    queue.saveEvent(event(name));
  }
  const batch = queue.getEvent(2);
  expect(batch).toEqual([
    {_id: 1, source: 'APP', destinations: '["crm"]', metadata: '{"name":"a"}', id: "o'ana"},
    {_id: 2, source: 'APP', destinations: '["crm"]', metadata: '{"name":"b"}', id: "o'ana"},
  ]);
  queue.deleteEvent(batch);
  expect(queue.getAllEvents().map(({_id}) => _id)).toEqual([3]);
});

test('the newest ten thousand events are kept', async () => {
  const database = await openDatabase('kafka-events-limit-test', KafkaEvents.schema);
  const queue = new KafkaEvents(database);
  for (let index = 0; index < 10_002; index += 1) {
    queue.saveEvent(event(String(index)));
  }
  expect(queue.getAllEvents()).toHaveLength(10_000);
  expect(queue.getEvent(1)[0]?._id).toBe(3);
});

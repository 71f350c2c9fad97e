import {openTestDatabase} from '@simulator/testing/openTestDatabase';
import {KafkaEvents} from './KafkaEvents';

const event = (name: string) => ({
  source: 'APP',
  destinations: ['crm'],
  metadata: {name},
  id: "o'ana",
});

const names = (events: readonly {metadata: string}[]) =>
  events.map(({metadata}) => JSON.parse(metadata).name);

test('events leave the queue in their order, and only those that were uploaded', async () => {
  const queue = new KafkaEvents(await openTestDatabase());
  for (const name of ['a', 'b', 'c']) {
    queue.saveEvent(event(name));
  }
  const batch = queue.getEvent(2);
  expect(batch).toEqual([
    {
      _id: expect.any(String),
      source: 'APP',
      destinations: '["crm"]',
      metadata: '{"name":"a"}',
      id: "o'ana",
    },
    expect.objectContaining({metadata: '{"name":"b"}'}),
  ]);
  queue.deleteEvent(batch);
  expect(names(queue.getAllEvents())).toEqual(['c']);
});

test('the newest ten thousand events are kept', async () => {
  const database = await openTestDatabase();
  const queue = new KafkaEvents(database);
  database.transaction(() => {
    for (let index = 0; index < 10_002; index += 1) {
      queue.saveEvent(event(String(index)));
    }
  });
  expect(queue.getAllEvents()).toHaveLength(10_000);
  expect(names(queue.getEvent(1))).toEqual(['2']);
});

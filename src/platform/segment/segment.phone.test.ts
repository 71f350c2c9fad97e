import type {SegmentClient, SegmentEvent} from './types';

const FLUSH_INTERVAL = 30_000;
const HOST = 'events.eu1.segmentapis.com/v1';

const fetchMock = jest.spyOn(globalThis, 'fetch').mockImplementation(async address => {
  const isSettings = String(address).startsWith('https://cdn-settings.segment.com');
  return new Response(
    JSON.stringify(isSettings ? {integrations: {'Segment.io': {apiHost: HOST}}} : {}),
  );
});

let client: SegmentClient;

beforeAll(async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation();
  const {createClient} = await import('./index');
  client = createClient({writeKey: 'key', trackAppLifecycleEvents: false});
});

afterAll(() => {
  client.dispose();
  jest.useRealTimers();
});

test('the phone library keeps events until they have reached the host that Segment names', async () => {
  const flushed: string[][] = [];
  const seen: string[] = [];
  client.addDestination({
    key: 'Segment.io',
    configure: () => {},
    flush: async (events: readonly SegmentEvent[]) => {
      flushed.push(events.map(({type}) => type));
      const {ok} = await client.upload(events);
      // The first delivery is taken for a failed one.
      if (ok && flushed.length > 1) {
        await client.removeFromQueue(events);
      }
    },
  });
  const see = ({type, userId}: SegmentEvent) => seen.push(`${type} ${userId}`);
  client.addPlugin({identify: see, track: see, screen: see});
  await client.identify('ana', {b2b_eid: 'e1'});
  await client.track('tab_tapped', {tabName: 'stats'});
  await jest.advanceTimersByTimeAsync(FLUSH_INTERVAL);
  await client.screen('home', {});
  await jest.advanceTimersByTimeAsync(2 * FLUSH_INTERVAL);

  expect(seen).toEqual(['identify ana', 'track ana', 'screen ana']);
  expect(flushed).toEqual([['identify', 'track'], ['identify', 'track', 'screen'], []]);
  expect(client.getContext()).toMatchObject({locale: 'es-MX'});
  const [url, request] = fetchMock.mock.calls[1] ?? [];
  expect(url).toBe(`https://${HOST}/b`);
  expect(JSON.parse(String(request?.body))).toMatchObject({
    writeKey: 'key',
    batch: [
      {type: 'identify', userId: 'ana', traits: {b2b_eid: 'e1'}},
      {type: 'track', event: 'tab_tapped', properties: {tabName: 'stats'}},
    ],
  });
});

test('what is told before the app knows its user belongs to the one of the last run', async () => {
  const identify = jest.fn();
  client.addPlugin({identify, track: () => {}, screen: () => {}});
  await client.identify('ana', {});
  await client.identify('', {serial_number: '1'});
  expect(identify).toHaveBeenLastCalledWith(expect.objectContaining({userId: 'ana'}));
});

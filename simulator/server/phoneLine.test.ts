import {once} from 'node:events';
import WebSocket from 'ws';
import type {WorldMessage} from '@/platform/simulatedWorld';
import {startTestServer} from './startTestServer.ts';

const BIANCAS = '02:00:00:00:00:01';
const INTERVAL = {service: 'baa0', characteristic: 'baa5'};
const MINUTE = 60_000;

let world: Awaited<ReturnType<typeof startTestServer>>;

beforeEach(async () => {
  world = await startTestServer();
});

afterEach(() => world.stop());

/** What a phone in a browser does, without the browser. */
const openPhone = async () => {
  const line = new WebSocket(`${world.url.replace('http', 'ws')}/phone-line`);
  const messages: WorldMessage[] = [];
  line.on('message', text => messages.push(JSON.parse(String(text))));
  await once(line, 'open');
  let count = 0;
  const ask = async (method: string, ...args: unknown[]) => {
    count += 1;
    const number = count;
    line.send(JSON.stringify({number, method, args}));
    for (;;) {
      const answer = messages.find(message => 'number' in message && message.number === number);
      if (answer) {
        return answer;
      }
      await once(line, 'message');
    }
  };
  return {ask, messages, close: () => line.close()};
};

test('a sensor belongs to one phone at a time, and is free again when the app ends', async () => {
  const [first, second] = [await openPhone(), await openPhone()];
  expect(await first.ask('connect', BIANCAS)).toMatchObject({kind: 'answer'});
  const connection = second.ask('connect', BIANCAS);
  first.close();
  expect(await connection).toMatchObject({kind: 'answer'});
  expect(await second.ask('read', BIANCAS, INTERVAL)).toMatchObject({kind: 'failure'});
  second.close();
});

test('time passes for the phone and for the sensor that it wears', async () => {
  const phone = await openPhone();
  await phone.ask('connect', BIANCAS);
  await phone.ask('discoverServices', BIANCAS);
  await phone.ask('subscribe', BIANCAS, INTERVAL);
  phone.messages.length = 0;
  await world.ask('POST /control/time', {body: {ms: MINUTE}});
  await phone.ask('stopScan');
  const kinds = phone.messages.map(({kind}) => kind).slice(0, 12);
  expect(kinds).toEqual(Array(6).fill(['time', 'notified']).flat());
  expect(phone.messages).toContainEqual({kind: 'time', ahead: MINUTE, pace: 1});
  phone.close();
});

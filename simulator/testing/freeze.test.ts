/*
 * Checks the order in which a frozen app catches up: overdue timers first, then the return to the
 * foreground, then the broken request and the sensor's connection.
 */
import {simulatedPhone} from '@/platform/simulatedPhone';
import {simulatedRadio} from '@/platform/simulatedRadio';
import {ApiService} from '@/services/api/ApiService';
import {sleep} from '@/utils/sleep';
import {freeze} from './freeze';
import {placeSensor} from './placeSensor';
import {testWorld} from './testWorld';

testWorld.renewForEachTest();

const HOUR = 3_600_000;

test('after a freeze come overdue timers, broken requests and news, in this order', async () => {
  const events: string[] = [];
  const note = (event: string) => () => void events.push(event);
  simulatedPhone.watch(
    () => simulatedPhone.switches.appState,
    state => events.push(state),
  );
  const sensor = placeSensor({isOn: false});
  void simulatedRadio
    .source(() => {})
    .connect(sensor.id)
    .then(note('connected'));
  testWorld.faults = {'*': {delay: 5000}};
  ApiService.get('/user').catch(note('cut off'));
  void sleep(5000).then(note('5 s'));
  // Falls due about 3600 times in the hour but is noted once, since overdue work is kept per
  // timer.
  const interval = setInterval(note('every second'), 1000);
  // Both timers are overdue after the freeze. This one fires first and takes the other out of the
  // queue.
  setTimeout(() => clearTimeout(cancelled), 6000);
  const cancelled = setTimeout(note('cancelled'), 7000);

  await freeze(HOUR, () => sensor.turn({isOn: true}));
  clearInterval(interval);
  expect(sensor.isConnected).toBe(true);
  expect(events).toEqual(['background', 'every second', '5 s', 'active', 'cut off', 'connected']);
});

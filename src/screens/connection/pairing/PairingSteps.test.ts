import {Analytics} from '@/services/analytics/Analytics';
import {PairingSteps} from './PairingSteps';
import {ProgressMarker} from './progressMarker';

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

const wait = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);

const begin = () => {
  const shown: string[] = [];
  const steps = new PairingSteps(marker => shown.push(ProgressMarker[marker]));
  return {steps, shown};
};

test('asks for the sensor, searches after 7 s, and celebrates for 4 s', () => {
  const {steps, shown} = begin();
  steps.bluetoothIsReady();
  wait(4);
  steps.bluetoothIsReady();
  wait(2.9);
  expect(shown).toEqual(['TurnOn']);
  wait(0.1);
  expect(shown).toEqual(['TurnOn', 'Connecting']);

  steps.sensorIsConnected(['id']);
  wait(2);
  expect(shown.slice(2)).toEqual(['Connected', 'Success']);
  wait(2);
  expect(shown.slice(4)).toEqual(['Done']);
  expect(jest.mocked(Analytics.sendEvent).mock.calls).toEqual([
    ['sensor_turn_on', {screenName: 'Sensor Turn On'}],
    ['sensor_turn_on', {screenName: 'Sensor Turn On'}],
    ['sensor_searching', {screenName: 'Sensor Not Paired Connecting'}],
    ['sensor_connect_success', {screenName: 'Sensor Connected', macAddress: ['id']}],
    ['good_to_go', {screenName: 'Good To Go'}],
  ]);
});

test('a sensor that is there before the search begins is not searched', () => {
  const {steps, shown} = begin();
  steps.bluetoothIsReady();
  wait(2.5);
  steps.sensorIsConnected(['id']);
  wait(20);
  expect(shown).toEqual(['TurnOn', 'Connected', 'Success', 'Done']);
});

test('an update holds the steps until the sensor is back, or is searched again', () => {
  const {steps, shown} = begin();
  steps.sensorIsConnected(['id']);
  wait(1);
  steps.updateBegins();
  wait(60);
  expect(shown).toEqual(['Connected']);
  steps.sensorIsConnected(['id']);
  wait(4);
  expect(shown.slice(1)).toEqual(['Connected', 'Success', 'Done']);

  for (const seconds of [0, 3]) {
    steps.sensorIsConnected(['id']);
    wait(seconds);
    steps.updateBegins();
    expect(shown.at(-1)).toBe('Connected');
    steps.sensorIsLost();
    expect(shown.at(-1)).toBe('Connecting');
  }
});

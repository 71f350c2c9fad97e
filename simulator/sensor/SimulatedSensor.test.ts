import {placeSensor} from '@simulator/testing/placeSensor';
import {inTime} from '@simulator/testing/testWorld';
import {bluetooth} from '@/platform/bluetooth';
import type {FoundPeripheral} from '@/platform/bluetooth/types';
import {firmwareTransfer} from '@/platform/firmwareTransfer';
import {simulatedFiles} from '@/platform/simulatedFiles';
import {fromBase64, toBase64, toHex, toText} from './bytes';
import {createFirmwareImage} from './firmwareImages';
import {PROFILE} from './profile';
import type {SimulatedSensor} from './SimulatedSensor';

const SECOND = 1000;
const HOUR = 3_600_000;

beforeEach(() => {
  jest.useFakeTimers({now: Date.UTC(2027, 0, 4, 9)});
});

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);

const addressOf = (characteristic: string) => ({
  service: PROFILE[characteristic]?.service ?? '',
  characteristic,
});

/** A phone's connection to the sensor, with bytes in place of base64. */
const connect = async ({id}: SimulatedSensor) => {
  await inTime(bluetooth.connect(id), SECOND);
  await inTime(bluetooth.discoverServices(id), SECOND);
  const read = async (characteristic: string) =>
    fromBase64(await inTime(bluetooth.read(id, addressOf(characteristic))));
  return {
    read,
    readHex: async (characteristic: string) => toHex(await read(characteristic)),
    write: (characteristic: string, ...bytes: number[]) =>
      inTime(bluetooth.write(id, addressOf(characteristic), toBase64(bytes))),
    /** Everything that the sensor tells of it from now on, in hexadecimal. */
    follow: async (characteristic: string) => {
      const told: string[] = [];
      await inTime(
        bluetooth.subscribe(id, addressOf(characteristic), {
          onValue: value => told.push(toHex(fromBase64(value))),
          onEnd: jest.fn(),
        }),
      );
      return told;
    },
  };
};

test('a phone finds a sensor by what it advertises', async () => {
  placeSensor({macAddress: '66:55:44:33:22:11'});
  const found: FoundPeripheral[] = [];
  const stop = bluetooth.scan(['baa0'], {onFound: one => found.push(one), onFailure: jest.fn()});
  await pass(SECOND);
  stop();
  expect(found[0]).toMatchObject({id: '66:55:44:33:22:11', localName: 'OrvelloTAVO2'});
  expect(toHex(fromBase64(found[0]?.manufacturerData ?? ''))).toBe('35 07 11 22 33 44 55 66');
});

test('it tells its posture once an interval, and vibrates after the delay', async () => {
  const sensor = placeSensor();
  const phone = await connect(sensor);
  const intervals = await phone.follow('baa5');
  await pass(20 * SECOND);
  sensor.turn({posture: 'slouching', activity: 'walking'});
  await pass(20 * SECOND);
  expect(intervals).toEqual(['00', '00', '90', 'd1']);
});

test('it keeps what it records while no phone is there, until a phone deletes it', async () => {
  const sensor = placeSensor();
  await pass(HOUR);
  sensor.turn({posture: 'slouching'});
  await pass(30 * SECOND);
  const phone = await connect(sensor);
  expect(await phone.readHex('baa1')).toBe('75 01 00 01');
  const packets = await phone.follow('baa4');
  await phone.write('baa2', 1);
  await pass(SECOND);
  const stored = packets.join(' ');
  expect(stored).toMatch(/^77 a0 86 01 00 96 00 45 96 00 00 00/);
  expect(stored).toMatch(/00 80 c1 c1 ff( ff)*$/);
  await phone.write('baa2', 2);
  expect(await phone.readHex('baa1')).toBe('00 00 00 00');
});

test('what it records before and after it was charged are two sessions', async () => {
  const sensor = placeSensor();
  await pass(HOUR);
  sensor.turn({charger: 'charging'});
  await pass(HOUR);
  sensor.turn({charger: 'none'});
  await pass(HOUR);
  const phone = await connect(sensor);
  // Two headers of ten bytes and 720 intervals; then the number of sessions.
  expect(await phone.readHex('baa1')).toBe('e4 02 00 02');
});

test('calibrating takes a moment, and tells the angle from which it calls a slouch', async () => {
  const sensor = placeSensor({isCalibrated: false});
  const phone = await connect(sensor);
  const acknowledgements = await phone.follow('bac2');
  await phone.write('bac1', 0);
  await pass(2 * SECOND);
  expect(acknowledgements).toEqual([
    '01 00 00 00 00 00 00 00 00 00 00 00',
    '02 96 00 90 01 6a ff 00 00 00 00 00',
  ]);
});

test('a wearer who is still exercising holds still while the sensor is calibrated for posture', async () => {
  const sensor = placeSensor();
  const phone = await connect(sensor);
  sensor.raise({times: 30, degrees: 20, heldSeconds: 4});
  await pass(2 * SECOND);
  await phone.write('bac1', 0);
  await pass(2 * SECOND);
  expect(await phone.readHex('bac2')).toMatch(/^02 96 00 /);
});

test('an arm goes up through its angle and down again', async () => {
  const sensor = placeSensor();
  const angles = await (await connect(sensor)).follow('bac4');
  sensor.raise({degrees: 90, times: 2});
  await pass(8 * SECOND);
  const pitches = angles.map(angle => Number.parseInt(angle.slice(3, 5) + angle.slice(0, 2), 16));
  expect(Math.max(...pitches)).toBe(1050);
  expect(pitches.filter(pitch => pitch === 1050)).toHaveLength(2);
  expect(pitches.at(-1)).toBe(150);
});

test('an exchange fails as ordered, and the others wait behind one without an answer', async () => {
  const sensor = placeSensor();
  const phone = await connect(sensor);
  sensor.faults.add({effect: 'refuse', exchange: 'read', after: 1});
  expect(toText(await phone.read('2a26'))).toBe('B 2.6.8');
  await expect(phone.read('2a27')).rejects.toThrow('refuses');
  sensor.faults.add({effect: 'never answer', characteristic: 'bad1'});
  const lost = jest.fn();
  bluetooth.watchDisconnection(sensor.id, lost);
  const reads = ['bad1', 'bad2'].map(characteristic =>
    expect(bluetooth.read(sensor.id, addressOf(characteristic))).rejects.toThrow('No answer'),
  );
  await pass(60 * SECOND);
  await Promise.all(reads);
  expect(lost).toHaveBeenCalledWith('No answer');
});

test('new firmware goes through the bootloader, which has a name and an address of its own', async () => {
  const sensor = placeSensor({firmware: 'B 2.1.0'});
  const phone = await connect(sensor);
  await phone.write('bad4', 1);
  await pass(SECOND);
  expect(sensor).toMatchObject({name: 'OrvelloTavo2DFU', id: '02:00:00:00:00:02'});

  const send = async (image: string) => {
    await simulatedFiles.write('/documents/image.zip', new TextEncoder().encode(image));
    return firmwareTransfer.start({
      deviceAddress: sensor.id,
      deviceName: sensor.name,
      filePath: 'file:////documents/image.zip',
    });
  };
  const progress: string[] = [];
  firmwareTransfer.watchProgress(({percent, currentPart, partsTotal}) =>
    progress.push(`${currentPart}/${partsTotal} ${percent} %`),
  );
  sensor.faults.add({effect: 'drop the link', characteristic: 'f002', after: 50});
  await expect(inTime(send(createFirmwareImage('B 2.6.8')), 10 * SECOND)).rejects.toThrow('gone');
  expect(progress.at(-1)).toBe('1/1 33 %');
  await inTime(send(createFirmwareImage('B 2.6.8', true)), 10 * SECOND);
  expect(progress.at(-1)).toBe('2/2 100 %');
  expect(sensor).toMatchObject({name: 'OrvelloTAVO2', firmware: 'B 2.6.8'});
});

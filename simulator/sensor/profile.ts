import {readNumber, readTenths, toText} from './bytes.ts';

/** One value that the sensor offers over Bluetooth. */
interface Characteristic {
  service: string;
  name: string;
  /** What a value says, for the log. */
  describe: (bytes: readonly number[]) => string;
}

const CALIBRATION_COMMANDS = ['calibrate', 'clear', 'calibrate silently'];
const CALIBRATION_STATES = ['not calibrated', 'calibrating', 'calibrated'];
const POSTURES = ['upright', 'slouching', 'leaning', 'bent', 'slouching back', 'lying back'];
const CHARGING_STATES = ['off the charger', 'charging', 'charged'];
const MODES: Record<number, string> = {1: 'posture', 3: 'exercise'};

const DATA_COMMANDS = [
  'send all, wait for my word after each packet',
  'send all',
  'delete',
  'send next',
  'send again',
  'clock is clean',
  'clock is dirty',
];

const POWER_COMMANDS: Record<number, string> = {
  0: 'nothing',
  1: 'restart for new firmware',
  2: 'erase all and restart for new firmware',
  8: 'sleep',
  9: 'airplane mode',
};

const choose = (texts: readonly string[] | Record<number, string>, code = -1): string =>
  Object.entries(texts).find(([key]) => Number(key) === code)?.[1] ?? `unknown: ${code}`;

const describeAngle = (bytes: readonly number[]): string =>
  `pitch ${readTenths(bytes, 0)}°, roll ${readTenths(bytes, 2)}°, yaw ${readTenths(bytes, 4)}°`;

const describeClock = (first = 0): string => ((first & 0x0f) === 7 ? 'clean' : 'dirty');

const describeInterval = ([byte = 0]: readonly number[]): string =>
  [
    byte & 0x80 ? 'slouching' : 'upright',
    choose(['sitting', 'moving'], (byte >> 4) & 3),
    `${byte & 7} vibrations`,
  ].join(', ');

const describeBattery = ([code = 0]: readonly number[]): string =>
  code === 0 ? 'unknown' : `${code === 1 ? 0 : code === 2 ? 5 : (code - 2) * 10} %`;

const describeGeneral = (bytes: readonly number[]): string => {
  const [interval, , , mode] = bytes;
  const reminder = bytes.length > 11 ? `, reminder after ${bytes[11]} min` : '';
  const counter = bytes.length > 10 && readNumber(bytes, 9, 2) === 0 ? ', sitting starts anew' : '';
  return `${choose(MODES, mode)}, interval code ${interval}${reminder}${counter}`;
};

const describeAlert = (bytes: readonly number[]): string =>
  `range ${bytes[0]}, after ${readTenths(bytes, 1)} s, pattern ${bytes[3]}, strength ${bytes[4]}`;

const describeSitting = (bytes: readonly number[]): string =>
  `${bytes[0] ? 'active' : 'sitting'}, sat ${readNumber(bytes, 4, 4)} s, active ${readNumber(bytes, 11, 4)} s`;

const describeCalibration = (bytes: readonly number[]): string =>
  `${choose(CALIBRATION_STATES, bytes[0])} at pitch ${readTenths(bytes, 1)}°, slouch from ${readTenths(bytes, 3)}°`;

const plain = () => '';

/** Every characteristic by its 16-bit UUID. */
export const PROFILE: Record<string, Characteristic> = {
  '2a25': {service: '180a', name: 'serial number', describe: toText},
  '2a26': {service: '180a', name: 'firmware version', describe: toText},
  '2a27': {service: '180a', name: 'hardware version', describe: toText},
  baa1: {
    service: 'baa0',
    name: 'data amount',
    describe: bytes => `${readNumber(bytes, 0, 3)} bytes in ${bytes[3]} sessions`,
  },
  baa2: {
    service: 'baa0',
    name: 'data command',
    describe: ([command]) => choose(DATA_COMMANDS, command),
  },
  baa3: {
    service: 'baa0',
    name: 'packet number',
    describe: bytes => String(readNumber(bytes, 0, 2)),
  },
  baa4: {service: 'baa0', name: 'stored data', describe: bytes => `${bytes.length} bytes`},
  baa5: {service: 'baa0', name: 'interval', describe: describeInterval},
  baa6: {
    service: 'baa0',
    name: 'clock',
    describe: bytes => `${describeClock(bytes[0])}, ${readNumber(bytes, 1, 4)} s`,
  },
  bab2: {service: 'bab0', name: 'alert settings', describe: describeAlert},
  bab3: {service: 'bab0', name: 'general settings', describe: describeGeneral},
  bab5: {
    service: 'bab0',
    name: 'vibration',
    describe: ([off]) => (off ? 'off' : 'on'),
  },
  bac1: {
    service: 'bac0',
    name: 'calibration command',
    describe: ([command]) => choose(CALIBRATION_COMMANDS, command),
  },
  bac2: {service: 'bac0', name: 'calibration', describe: describeCalibration},
  bac3: {
    service: 'bac0',
    name: 'posture',
    describe: ([, posture, isVibrating]) =>
      `${choose(POSTURES, posture)}${isVibrating ? ', vibrating' : ''}`,
  },
  bac4: {service: 'bac0', name: 'angle', describe: describeAngle},
  bac6: {service: 'bac0', name: 'sitting and standing', describe: describeSitting},
  bad1: {service: 'bad0', name: 'battery', describe: describeBattery},
  bad2: {
    service: 'bad0',
    name: 'charger',
    describe: ([state]) => choose(CHARGING_STATES, state),
  },
  bad3: {service: 'bad0', name: 'error report', describe: plain},
  bad4: {
    service: 'bad0',
    name: 'power command',
    describe: ([command]) => choose(POWER_COMMANDS, command),
  },
  bae1: {service: 'bae0', name: 'test sensor', describe: plain},
  bae3: {
    service: 'bae0',
    name: 'test vibration',
    describe: ([command]) => choose(['normal', 'on', 'half', 'off'], command),
  },
  bae4: {service: 'bae0', name: 'test data', describe: plain},
  baf1: {service: 'baf0', name: 'battery in the bootloader', describe: describeBattery},
  baf2: {
    service: 'baf0',
    name: 'charger in the bootloader',
    describe: ([state]) => choose(CHARGING_STATES, state),
  },
  f001: {service: 'fe59', name: 'firmware command', describe: plain},
  f002: {service: 'fe59', name: 'firmware data', describe: bytes => `${bytes.length} bytes`},
};

/** A sensor advertises all its own services, and in its bootloader only the one that takes firmware. */
export const SENSOR_SERVICES = ['aac0', 'baa0', 'bab0', 'bac0', 'bad0', 'bae0', 'baf0', '180a'];
export const BOOTLOADER_SERVICES = ['fe59'];

import {decodeByte16Array, decodeByteArray, decodeString, encode, toHex} from '@/utils/base64';
import {
  checkIfFirmwareUpdateIsNeeded,
  checkIfStandupFirmwareUpdateNeeded,
  isFWVersionValid,
  withoutPrefix,
} from './firmwareVersion';
import {FREESTYLE_SETTINGS_COMMAND} from './gattProfile';
import {
  byteArrayToCurrentTimestamp,
  byteArrayToDataAmount,
  byteArrayToInterval,
  byteArrayToSessionHeader,
  convertDataIntervalToSec,
  getCleanTimestamp,
  getDirtyTimestamp,
  isNewSessionHeader,
  movementBitsToMovementStatus,
  parseIntervalsInSession,
} from './intervals';
import {
  byteArrayToErrorData,
  checkForLowBattery,
  translateBatteryLevelToPercent,
} from './powerCodecs';
import {MovementStatus, PostureState} from './sensorCodes';
import {parseCommand} from './sensorHelpers';
import {
  type FreestyleSettings,
  type GeneralSettings,
  MSKGeneralSettings,
  PostureFreestyleSettings,
  PostureGeneralSettings,
} from './sensorSettings';
import {byteArrayToCalibrationAckAndData, getAngle, getPostureStatus} from './sessionCodecs';
import {
  byteArrayToFreestyleSettings,
  byteArrayToGeneralSettings,
  freestyleSettingsToByteArray,
  generalSettingsToByteArray,
} from './settingsCodecs';
import {getVibrationPattern} from './vibrationPatterns';

/** "07 FF" as bytes. */
const bytes = (hex: string): Uint8Array =>
  Uint8Array.from(hex.split(' '), pair => Number.parseInt(pair, 16));
const signed = (hex: string): Int8Array => new Int8Array(bytes(hex).buffer);
const hex = (list: Uint8Array | Int8Array): string =>
  toHex(Uint8Array.from(list), ' ').toUpperCase();

const TAVO_S = 'OrvelloTAVOS';
const TAVO_2 = 'OrvelloTAVO2';

test.each([
  ['80', {posture: PostureState.Slouch, vibrationState: 0, movement: 0, vibrationCounter: 0}],
  ['C3', {posture: PostureState.Slouch, vibrationState: 1, movement: 0, vibrationCounter: 3}],
  ['10', {posture: PostureState.Straight, vibrationState: 0, movement: 1, vibrationCounter: 0}],
  ['3F', {posture: PostureState.Straight, vibrationState: 0, movement: 3, vibrationCounter: 7}],
])('the interval byte %s', (byte, interval) => {
  expect(byteArrayToInterval(bytes(byte))).toEqual(interval);
});

test('movement is known only from firmware that reports it', () => {
  const read = (isSupported: boolean) =>
    [0, 1, 2, 3].map(bits => movementBitsToMovementStatus(bits, isSupported));
  const {IDLE, MOVING, UNKNOWN} = MovementStatus;
  expect(read(true)).toEqual([IDLE, MOVING, UNKNOWN, UNKNOWN]);
  expect(read(false)).toEqual([UNKNOWN, UNKNOWN, UNKNOWN, UNKNOWN]);
});

test('a stored session: its header, and its intervals in time', () => {
  const sessionHeader = byteArrayToSessionHeader(bytes('7F 10 27 00 00 96 00 45 58 02'));
  expect(sessionHeader).toEqual({
    isClean: false,
    timestamp: 10_000,
    delay: 15,
    pattern: 4,
    range: 5,
    angleStraight: 60,
  });
  const intervals = [byteArrayToInterval(bytes('80')), byteArrayToInterval(bytes('10'))];
  expect(parseIntervalsInSession({sessionHeader, intervals}, 30, 5000, true)).toMatchObject([
    {startDate: 5000, trainingId: 10_000, postureState: PostureState.Slouch, angleStraight: 60},
    {startDate: 35_000, movementStatus: MovementStatus.MOVING, pattern: 4, onlineData: false},
  ]);
});

test.each([
  [7, 0x77, true],
  [7, 0x7f, true],
  [7, 0x78, false],
  [7, 0xa7, false],
  [10, 0xa7, true],
])('for intervals of code %i, %i begins a session: %s', (code, byte, isHeader) => {
  expect(isNewSessionHeader(code, byte)).toBe(isHeader);
});

test('numbers wider than a byte begin with their low byte', () => {
  expect(byteArrayToCurrentTimestamp(bytes('07 10 27 00 00'))).toBe(10_000);
  expect(byteArrayToCurrentTimestamp(bytes('07 00 00 00 01'))).toBe(2 ** 24);
  expect(byteArrayToCurrentTimestamp(bytes('07 FF FF FF FF'))).toBe(2 ** 32 - 1);
  expect(byteArrayToDataAmount(bytes('2C 01 00 03'))).toBe(300);
  expect(byteArrayToDataAmount(bytes('00 00 01 03'))).toBe(2 ** 16);
});

test("the sensor's clock is told from an anchor, before and after it", () => {
  const anchor = {deviceCounter: 1000, appDate: 5_000_000};
  expect(getCleanTimestamp(1600, anchor)).toBe(5_600_000);
  expect(getDirtyTimestamp(400, anchor)).toBe(4_400_000);
});

test('interval codes are not the seconds', () => {
  expect([1, 5, 7, 10, 11, 3, undefined].map(convertDataIntervalToSec)).toEqual([
    1, 5, 10, 30, 60, 10, 10,
  ]);
});

test('an error report names its bits', () => {
  expect(byteArrayToErrorData(bytes('05 01 00 00 01 03 00 02 00 01'))).toEqual({
    errorCode: ['no_magnometer', 'memory_full', 'memory_mutex_lock_failure'],
    malfunction: true,
    shutdownReason: 'empty_battery',
    resetReason: ['watchdog_detected', 'detect_signal_from_gpio'],
  });
  expect(byteArrayToErrorData(bytes('00 20 00 00 00 63 00 00 00 00'))).toEqual({
    errorCode: [null],
    malfunction: false,
    shutdownReason: undefined,
    resetReason: [],
  });
});

test('the battery: empty is low, unknown is not', () => {
  const percents = [0, 1, 2, 3, 7, 12].map(translateBatteryLevelToPercent);
  expect(percents).toEqual([undefined, 0, 5, 10, 50, 100]);
  expect(checkForLowBattery([{a: null, b: 0}, {c: 5}, {d: 10}, {e: undefined}])).toEqual([
    'b',
    'c',
  ]);
});

const TAIL = {sittingReminderMinutes: 30, activeResetSeconds: 30, enableKindraFeature: true};

test.each<[string, GeneralSettings, string]>([
  ['posture', PostureGeneralSettings, '07 00 00 01 01 01 01 08 00'],
  ['posture', {...PostureGeneralSettings, ...TAIL}, '07 00 00 01 01 01 01 08 00 FF FF 1E 1E 01'],
  ['exercise', {...MSKGeneralSettings, ...TAIL}, '07 00 00 03 01 01 01 00 00 FF FF 1E 1E 01'],
])('general settings for %s, there and back', (_mode, settings, wire) => {
  const withTail = wire.length > 30;
  expect(hex(generalSettingsToByteArray(settings, withTail))).toBe(wire);
  expect(byteArrayToGeneralSettings(signed(wire))).toEqual(
    withTail
      ? settings
      : {
          ...settings,
          sittingReminderMinutes: undefined,
          activeResetSeconds: undefined,
          enableKindraFeature: undefined,
        },
  );
});

test.each<[Partial<FreestyleSettings>, string]>([
  [{}, '05 96 00 04 23 02 64 00 64 00 06'],
  [{delay: 5, range: 1}, '01 32 00 04 23 02 64 00 64 00 06'],
  [{delay: 30, vibPattern: 132}, '05 2C 01 84 23 02 64 00 64 00 06'],
  [{delay: 60, stopSeconds: 60, ledStopSeconds: 30}, '05 58 02 04 23 02 58 02 2C 01 06'],
])('alert settings, there and back: %p', (change, wire) => {
  const settings = {...PostureFreestyleSettings, ...change};
  expect(hex(freestyleSettingsToByteArray(settings))).toBe(wire);
  expect(byteArrayToFreestyleSettings(bytes(wire))).toEqual(settings);
});

test('the calibration, the angle and the posture', () => {
  const ack = signed('02 2C 01 96 00 C4 FF 00 0A 00 F6 FF');
  expect(byteArrayToCalibrationAckAndData(ack)).toEqual({
    calibrationAck: 'CALIBRATED',
    angle: {pitch: 30, roll: 1, yaw: -1},
    thresholdAngle: 15,
    backwardSlouchAngle: -6,
    autoCalibrationFailure: false,
  });
  const angle = encode(bytes('2C 01 0A 00 F6 FF'));
  expect(getAngle(decodeByte16Array(angle))).toEqual({pitch: 30, roll: 1, yaw: -1});
  expect(() => decodeByte16Array(encode([1, 2, 3]))).toThrow();
  expect([1, 5, 6].map(getPostureStatus)).toEqual(['SLOUCH', 'BACKWARD_LYING_DOWN', 'STRAIGHT']);
});

test('base64 keeps every byte, signed or not', () => {
  expect(encode([-1, 128, 256])).toBe(encode([255, -128, 0]));
  expect([...decodeByteArray(encode([255, 127]))]).toEqual([-1, 127]);
  expect(decodeString(encode([66, 32, 50]))).toBe('B 2');
  expect(decodeString(encode([0xc3]))).toBe('\uFFFD');
});

test.each([
  [TAVO_S, 4, 'medium'],
  [TAVO_S, 2, 'short'],
  [TAVO_2, undefined, 'knock-knock'],
  [TAVO_2, 8, 'muzzle'],
  ['OrvelloTavo2DFU', 3, 'rampup'],
])('%s with pattern %p plays %s', (name, value, id) => {
  expect(getVibrationPattern(name, value).id).toBe(id);
});

test.each([
  ['B 2.6.7', '2.6.7', false, true, true],
  ['B 2.6.8', '2.6.8', false, false, true],
  ['B 2.6.10', '2.6.10', false, false, true],
  ['B 2.5.0', '2.5.0', true, true, true],
  ['A 2.6.8', '2.6.8', true, true, false],
  ['', '-', true, true, false],
])('firmware %s', (text, version, needsUpdate, needsStandup, isValid) => {
  expect(withoutPrefix(text)).toBe(version);
  expect(checkIfFirmwareUpdateIsNeeded(text)).toBe(needsUpdate);
  expect(checkIfStandupFirmwareUpdateNeeded(text)).toBe(needsStandup);
  expect(isFWVersionValid(text)).toBe(isValid);
});

test('a command in the log', () => {
  expect(parseCommand(FREESTYLE_SETTINGS_COMMAND, encode([7, 0, 30]))).toBe(
    '{"id":"FREESTYLE_SETTINGS_COMMAND","service":"bab0","characteristic":"bab2","command":"07 00 1e"}',
  );
});

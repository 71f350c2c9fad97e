import {BluetoothState} from '@/constants/bluetoothState';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {firebaseAnalyticsSdk} from '@/platform/firebaseAnalytics/index.web';
import {phone} from '@/platform/phone';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {SessionEndedError, session} from '@/services/session';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {unawaited} from '@/utils/unawaited';
import {FirebaseAnalyticsProvider} from './FirebaseAnalyticsProvider';
import {AppLogger} from './Logger';
import type {LogMessage} from './types';

class FailingSink {
  received: LogMessage[] = [];

  async log(message: LogMessage): Promise<void> {
    this.received.push(message);
    throw new Error('sink is broken');
  }
}

const bluetooth = {state: BluetoothState.On, permissionsStatus: {BLUETOOTH_CONNECT: 'granted'}};

let sink: FailingSink;
let logger: AppLogger;

beforeEach(() => {
  simulatedPhone.reset();
  firebaseAnalyticsSdk.calls = [];
  sink = new FailingSink();
  logger = new AppLogger(sink, new FirebaseAnalyticsProvider());
});

const log = (data?: unknown) =>
  logger.log(LogSeverity.DEBUG, LogTag.USER, QAEvents.DEVICE_CONNECTED, data);

test.each([
  ['a text as it is', 'mail: ana@example.com', 'mail: ana@example.com'],
  ['a masked record', {email: 'ana@example.com', password: 'x'}, '{"email":"a*a@e*a*p*e*c*m"}'],
  ['a number', 5, '5'],
  ['nothing', undefined, undefined],
])('logs %s', (_, data, eventMsg) => {
  log(data);
  expect(sink.received.map(message => message.eventMsg)).toEqual([eventMsg]);
});

test('a broken sink keeps nobody else from the record', () => {
  log('hello');
  expect(firebaseAnalyticsSdk.calls).toEqual([
    {
      call: 'logEvent',
      args: [
        'device_connected',
        {
          timestamp: expect.stringMatching(/^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/),
          event: 'device_connected',
          props: {
            severity: 1,
            tag: 'USER',
            eventMsg: 'hello',
            additionalInfo: logger.additionalInfo,
            logSessionId: logger.loggerSessionId,
          },
        },
      ],
    },
  ]);
});

test('missing translations are not logged', () => {
  logger.log(LogSeverity.CRITICAL, LogTag.CONTENT, QAEvents.TRANSLATION_MISSING, 'x');
  expect(sink.received).toEqual([]);
  expect(firebaseAnalyticsSdk.calls).toEqual([]);
});

test('every record tells of the user, the sensor and the phone as they are now', async () => {
  logger.updateBleStatus(bluetooth);
  expect(logger.additionalInfo.phone).toEqual({
    bleStatus: 'On',
    blePermissions: bluetooth.permissionsStatus,
  });

  simulatedPhone.turn({os: 'android', network: 'reachability unknown', appState: 'background'});
  await logger.setExtraData(bluetooth);
  expect(logger.additionalInfo).toMatchObject({
    app: {state: 'background', brand: 'Orvello', logSessionId: logger.loggerSessionId},
    phone: {os: 'android', macAddress: '02:00:00:00:00:00', isAirplane: false, bleStatus: 'On'},
    network: {isConnected: true, isReachable: null, type: 'wifi'},
  });

  logger.setTavoDeviceInfo({id: 'sensor', fw: '1', hw: '2', sn: '3'});
  logger.setUserInfo({userId: 7, email: 'Ana@example.com', eligibilityId: 'e1'});
  expect(logger.additionalInfo).toMatchObject({
    tavo: {id: 'sensor', fw: '1', hw: '2', sn: '3'},
    user: {id: expect.stringMatching(/^[0-9a-f]{32}$/), eid: 'e1', sub: null},
  });
  expect(firebaseAnalyticsSdk.calls[0]).toEqual({call: 'setUserId', args: ['7']});

  logger.setTavoDeviceInfo();
  logger.setUserInfo({userId: 7});
  expect(logger.additionalInfo).not.toHaveProperty('tavo');
  expect(logger.additionalInfo).not.toHaveProperty('user');
});

test('facts about the phone that can not be read leave the known ones alone', async () => {
  await logger.setExtraData(bluetooth);
  simulatedPhone.turn({os: 'android'});
  jest.spyOn(phone, 'getMacAddress').mockRejectedValueOnce(new Error('not allowed'));
  await logger.setExtraData({...bluetooth, state: BluetoothState.Off});
  expect(logger.additionalInfo.phone).toMatchObject({os: 'ios', bleStatus: 'Off'});
});

test('a user without an id is not set, and the log goes on', async () => {
  const consoleError = jest.spyOn(console, 'error').mockImplementation();
  logger.setUserInfo({email: 'ana@example.com', features: ['PST']});
  expect(logger.additionalInfo.user?.sub).toBe('PST');
  await Promise.resolve();
  expect(consoleError).toHaveBeenCalledWith('Error setting user data', expect.any(Error));
  expect(firebaseAnalyticsSdk.calls).toEqual([]);
});

test('nobody is logged as the person who has signed out', async () => {
  logger.start();
  await session.end();
  logger.shutDownProviders();
  expect(firebaseAnalyticsSdk.calls).toContainEqual({call: 'setUserId', args: [null]});
  expect(firebaseAnalyticsSdk.calls).toContainEqual({
    call: 'setUserProperties',
    args: [{hashedEmail: null, eid: null, sub: null}],
  });
});

test('what fails in the background is logged once in a run, without its message', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  logger.start();
  for (const error of [new TypeError('no ana@example.com'), new TypeError('no leg'), 'no arm']) {
    unawaited('Loading the user', Promise.reject(error));
  }
  unawaited('Saving the user', Promise.reject(new SessionEndedError()));
  simulatedPhone.turn({isDiskFull: true});
  await AsyncStorage.set('height', 170).catch(() => {});
  logger.shutDownProviders();

  expect(sink.received.map(({eventMsg}) => eventMsg)).toEqual([
    '{"action":"Loading the user","error":"TypeError"}',
    '{"action":"Loading the user","error":"string"}',
    '{"action":"Storing height","error":"Error"}',
  ]);
});

test('the timestamp is local, with milliseconds after a colon', () => {
  jest.useFakeTimers({now: new Date(2026, 2, 7, 16, 5, 9, 42)});
  expect(logger.timestamp()).toBe('03/07/2026 16:05:09:042');
  jest.useRealTimers();
});

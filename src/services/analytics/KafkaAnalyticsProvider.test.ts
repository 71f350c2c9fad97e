import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {KafkaProvider} from './KafkaAnalyticsProvider';
import {KafkaEventService} from './KafkaEventService';
import {SegmentAnalyticsProvider} from './SegmentAnalyticsProvider';

const sendEvent = jest.spyOn(KafkaEventService, 'sendEvent').mockResolvedValue();
const deviceProperties = jest.spyOn(SegmentAnalyticsProvider, 'getDeviceProperties');

beforeEach(() => {
  sendEvent.mockClear();
  deviceProperties.mockReturnValue({locale: 'es-MX'});
});

test('an event goes with what was known about the person and the phone when it happened', () => {
  const provider = new KafkaProvider();
  const userProperties: Record<string, string> = {mac_address: 'aa:bb'};
  provider.registerUser('', 'e1');
  provider.registerUser('ana', 'e1');
  provider.logEvent('tab_tapped', {tabName: 'stats'}, userProperties);
  userProperties.mac_address = 'changed later';

  const segment_properties = {locale: 'es-MX', platform: 'iOS', country: 'MX'};
  expect(sendEvent.mock.calls).toEqual([
    [
      {
        event_type: 'identify',
        event_properties: {id: '', eid: 'e1'},
        user_id: 'anonymous',
        segment_properties,
      },
    ],
    [
      {
        event_type: 'identify',
        event_properties: {id: 'ana', eid: 'e1'},
        user_id: 'ana',
        segment_properties,
      },
    ],
    [
      {
        event_type: 'tab_tapped',
        event_properties: {tabName: 'stats'},
        user_id: 'ana',
        user_properties: {mac_address: 'aa:bb'},
        segment_properties,
      },
    ],
  ]);
});

test('a person without an identifier does not pass for the one before', async () => {
  const provider = new KafkaProvider();
  provider.registerUser('ana', 'e1');
  provider.forgetUser();
  provider.registerUser('', 'e2');
  provider.logEvent('tab_tapped', {});
  expect(sendEvent.mock.calls.map(([{user_id}]) => user_id)).toEqual([
    'ana',
    'anonymous',
    'anonymous',
  ]);
});

test.each([
  ['zh-Hans-CN', 'Hans'],
  ['en', 'Unknown'],
  [undefined, 'Unknown'],
])('the country of the locale %s is %s', (locale, country) => {
  deviceProperties.mockReturnValue({locale});
  expect(new KafkaProvider().getCountryFromDeviceProperties()).toBe(country);
});

test('switched off remotely, it passes nothing on', async () => {
  jest.spyOn(FirebaseRCService, 'getFeatureFlags').mockReturnValueOnce({});
  const provider = new KafkaProvider();
  await provider.setup();
  provider.registerUser('ana', 'e1');
  provider.logEvent('tab_tapped', {});
  expect(sendEvent).not.toHaveBeenCalled();
});

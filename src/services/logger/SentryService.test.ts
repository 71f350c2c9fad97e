import {sentrySdk} from '@/platform/sentry/index.web';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {SentryReporting} from './SentryService';

const init = jest.spyOn(FirebaseRCService, 'init').mockResolvedValue();
const flags = jest.spyOn(FirebaseRCService, 'getFeatureFlags');
const calls = () => sentrySdk.calls.map(({call}) => call);

beforeEach(() => {
  sentrySdk.calls = [];
  flags.mockReturnValue({sentry_dsn: 'https://key@example.com/1'});
});

const useService = async () => {
  const service = new SentryReporting();
  await service.init();
  service.setUser('7', 'braze-7');
  service.setTag('flow', 'pairing');
  return service;
};

test('reports crashes once remote configuration names an address', async () => {
  const service = await useService();
  expect(sentrySdk.calls).toEqual([
    {
      call: 'start',
      args: [
        {
          dsn: 'https://key@example.com/1',
          environment: 'development',
          ignoreErrors: ['/Network request failed/i'],
        },
      ],
    },
    {call: 'setUser', args: [{id: '7', brazeIdentifier: 'braze-7'}]},
    {call: 'setTag', args: ['flow', 'pairing']},
  ]);
  service.forgetUser();
  expect(sentrySdk.calls.at(-1)).toEqual({call: 'setUser', args: [null]});
});

test('stays off without an address or without remote configuration', async () => {
  jest.spyOn(console, 'info').mockImplementation();
  flags.mockReturnValueOnce({sentry_dsn: ''});
  await useService();
  init.mockRejectedValueOnce(new Error('offline'));
  await useService();
  expect(calls()).toEqual([]);
});

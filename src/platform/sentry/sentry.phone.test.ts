import type {init} from '@sentry/react-native';
import {sentry} from '.';

const mockInit = jest.fn<void, Parameters<typeof init>>();
jest.mock('@sentry/react-native', () => ({init: mockInit}));

test('crash reports tell what the user did, and neither what the console shows nor what requests ask for', async () => {
  await sentry.start({dsn: 'https://key@example.com/1', environment: 'qa', ignoreErrors: []});
  const filter = mockInit.mock.calls[0]?.[0].beforeBreadcrumb;
  const tap = {category: 'touch'};
  const request = (url: string) => ({category: 'xhr', data: {method: 'GET', url}});
  expect(filter?.(tap)).toEqual(tap);
  expect(filter?.({category: 'console', message: 'Dana: your knee'})).toBeNull();
  expect(filter?.(request('https://a.example/plan?area=knee'))).toEqual(
    request('https://a.example/plan'),
  );
});

import type {init} from '@sentry/react-native';
import {sentry} from '.';

const mockInit = jest.fn<void, Parameters<typeof init>>();
jest.mock('@sentry/react-native', () => ({init: mockInit}));

test('crash reports tell what the user did, and nothing that the console shows', async () => {
  await sentry.start({dsn: 'https://key@example.com/1', environment: 'qa', ignoreErrors: []});
  const filter = mockInit.mock.calls[0]?.[0].beforeBreadcrumb;
  const tap = {category: 'touch'};
  expect([filter?.(tap), filter?.({category: 'console', message: 'Dana: your knee'})]).toEqual([
    tap,
    null,
  ]);
});

import {fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from '@/components/common/Text';
import {sentrySdk} from '@/platform/sentry/index.web';
import {Logger} from '@/services/logger/Logger';
import {SentryService} from '@/services/logger/SentryService';
import {ErrorBoundary} from './ErrorBoundary';

let name: string | null;

beforeEach(() => {
  name = null;
});

function Page() {
  if (!name) {
    throw new TypeError('ana@example.com has no name\nsecond line');
  }
  return <Text isNotTranslated>{name}</Text>;
}

test('a page that fails leaves a way on, and reports without what it showed', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  SentryService.sentry_dsn = 'https://key@example.com/1';
  const log = jest.spyOn(Logger, 'log').mockReturnValue();
  await render(
    <ErrorBoundary logOut={async () => {}}>
      <Page />
    </ErrorBoundary>,
  );
  for (const report of [log.mock.calls, sentrySdk.calls].map(calls => JSON.stringify(calls))) {
    expect(report).toContain('TypeError');
    expect(report).toContain('ErrorBoundary.test.tsx');
    expect(report).not.toMatch(/ana@example|second line/);
  }

  name = 'Ana';
  await fireEvent.press(screen.getByText('Start again'));
  screen.getByText('Ana');
});

test('whoever fails again can load the whole app anew or log out', async () => {
  jest.spyOn(console, 'error').mockImplementation();
  jest.spyOn(Logger, 'log').mockReturnValue();
  const reload = jest.spyOn(globalThis.expo, 'reloadAppAsync').mockResolvedValue();
  const logOut = async () => {
    name = 'Nobody';
  };
  await render(
    <ErrorBoundary logOut={logOut}>
      <Page />
    </ErrorBoundary>,
  );
  expect(screen.queryByText('Log out')).toBeNull();
  await fireEvent.press(screen.getByText('Start again'));
  expect(reload).not.toHaveBeenCalled();
  await fireEvent.press(screen.getByText('Start again'));
  expect(reload).toHaveBeenCalled();
  await fireEvent.press(screen.getByText('Log out'));
  screen.getByText('Nobody');
});

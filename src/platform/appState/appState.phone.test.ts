import {AppState, NativeModules} from 'react-native';
import {permissions} from '../permissions';
import {askThroughSystem} from './askThroughSystem';
import {appState} from './index';

test('who answers a question of the system has not left the app', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const states: string[] = [];
  appState.subscribe(state => states.push(state));
  const report = listen.mock.lastCall?.[1] as (status: string) => void;
  jest.spyOn(NativeModules.RNPermissions, 'request').mockImplementation(async () => {
    report('background');
    return 'granted';
  });

  await permissions.request('camera');
  report('active');
  report('background');
  expect(states).toEqual(['inactive', 'active', 'background']);
});

test('a question waits for the one before it, but not for an answer that got lost', async () => {
  jest.useFakeTimers();
  AppState.currentState = 'active';
  const asked: string[] = [];
  const ask = (name: string, answer: Promise<string>) =>
    askThroughSystem(() => {
      asked.push(name);
      return answer;
    });
  const lost = expect(ask('lost', new Promise(() => {}))).rejects.toThrow('not answered');
  const next = ask('next', Promise.resolve('yes'));
  await jest.advanceTimersByTimeAsync(1000);
  expect(asked).toEqual(['lost']);
  await jest.advanceTimersByTimeAsync(5000);
  await lost;
  expect(await next).toBe('yes');
  jest.useRealTimers();
});

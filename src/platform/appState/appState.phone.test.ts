import {AppState, NativeModules} from 'react-native';
import {permissions} from '../permissions';
import {appState} from './index';

test('who answers a question of the system has not left the app', async () => {
  const listen = jest.spyOn(AppState, 'addEventListener');
  const states: string[] = [];
  appState.subscribe(state => states.push(state));
  const report = listen.mock.calls[0]?.[1] as (status: string) => void;
  jest.spyOn(NativeModules.RNPermissions, 'request').mockImplementation(async () => {
    report('background');
    return 'granted';
  });

  await permissions.request('camera');
  report('active');
  report('background');
  expect(states).toEqual(['inactive', 'active', 'background']);
});

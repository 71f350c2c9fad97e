import {NativeModules} from 'react-native';
import {QAEvents} from '@/constants/logEvents';
import {installNativeModules} from '../simulatedNativeModules';

test('Firebase takes every event of the log, each under a name of its own', async () => {
  installNativeModules({hasFirebase: true, settings: {}});
  const taken = jest.spyOn(NativeModules.NativeRNFBTurboAnalytics, 'logEvent');
  const {firebaseAnalytics} = await import('./index');
  const events = new Set(Object.values(QAEvents));
  for (const event of events) {
    await firebaseAnalytics.logEvent(event, {event});
  }
  expect(new Set(taken.mock.calls.map(([name]) => name)).size).toBe(events.size);
});

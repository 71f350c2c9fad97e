import {installNativeModules} from '@simulator/testing/nativeModules';
import {NativeModules} from 'react-native';

test('the values of the last run are in force without asking the service', async () => {
  installNativeModules({hasFirebase: true, settings: {}});
  const native = NativeModules.NativeRNFBTurboConfig;
  const values = {features: {value: '{"uxcamEnabled":true}', source: 'remote'}};
  native.activate = async () => ({result: false, constants: {values}});
  const {remoteConfig} = await import('./index');

  await remoteConfig.activate();
  expect(remoteConfig.getAll()).toEqual({
    features: {text: '{"uxcamEnabled":true}', source: 'remote'},
  });
});

import {NativeModules} from 'react-native';
import {installNativeModules} from '../simulatedNativeModules';

test('without internet the values of the last run stay in force', async () => {
  installNativeModules({hasFirebase: true, settings: {}});
  const native = NativeModules.NativeRNFBTurboConfig;
  const values = {features: {value: '{"uxcamEnabled":true}', source: 'remote'}};
  native.activate = async () => ({result: false, constants: {values}});
  native.fetchAndActivate = async () => {
    throw Object.assign(new Error('The internet cannot be reached'), {userInfo: {}});
  };
  const {remoteConfig} = await import('./index');

  await expect(remoteConfig.fetchAndActivate()).rejects.toThrow();
  expect(remoteConfig.getAll()).toEqual({
    features: {text: '{"uxcamEnabled":true}', source: 'remote'},
  });
});

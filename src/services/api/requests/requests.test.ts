import {ApiService} from '../ApiService';
import {generateLoginPhoneCodeRequest, login, signin} from './auth';
import {saveQuestionnaire} from './carePlan';
import {getPolicies} from './consent';
import {getPlaylist} from './playlist';
import {getOrvelloPostureData, getUser, getUserConfig, updateUser, updateUserConfig} from './user';

// The client is tested on its own; here only what each function adds to it.
const backend = {
  get: jest.spyOn(ApiService, 'get'),
  post: jest.spyOn(ApiService, 'post'),
  patch: jest.spyOn(ApiService, 'patch'),
};

beforeEach(() => {
  for (const method of Object.values(backend)) {
    method.mockReset().mockResolvedValue({});
  }
});

test('the keys of the user are renamed, except those that the backend knows in camelCase', async () => {
  await updateUser({firstName: 'Ana', postureSettings: {vibrationState: []}});
  expect(backend.patch).toHaveBeenCalledWith('/user', {
    first_name: 'Ana',
    postureSettings: {vibrationState: []},
    source: 'mobile_msk',
  });
  await updateUserConfig({isSetupDone: true, pairedDevices: [{AB_12: {hw: '1'}}]});
  expect(backend.post).toHaveBeenCalledWith('/user/config', {
    config: {is_setup_done: true, pairedDevices: [{AB_12: {hw: '1'}}]},
    source: 'mobile_msk',
  });
  backend.get.mockResolvedValue({user_id: 7, first_name: 'Ana', subscriptions: {MSK: {}}});
  expect(await getUser()).toEqual({userId: 7, firstName: 'Ana', subscriptions: {MSK: {}}});
});

test('each sign-in sends the keys that its path expects', async () => {
  backend.post.mockResolvedValue({jwt: 'token', data: {jwt: 'token'}});
  await signin({phone: '+14155550100', phoneCode: '1234'});
  await login({phone: '+14155550100', phone_code: '1234', bypass: false});
  await generateLoginPhoneCodeRequest({phone: '+14155550100', appName: 'ORVELLO'});
  expect(backend.post.mock.calls).toEqual([
    ['/orvello/user/login', {phone: '+14155550100', phoneCode: '1234'}, {isSignIn: true}],
    [
      '/auth/login',
      {phone: '+14155550100', phone_code: '1234', bypass: false, source: 'mobile_msk'},
      {isSignIn: true},
    ],
    [
      '/auth/phone/code',
      {phone: '+14155550100', appName: 'ORVELLO'},
      {isSignIn: true, doNotTransform: true},
    ],
  ]);
});

describe('an answer of the wrong shape', () => {
  test.each<[string, () => Promise<unknown>, unknown[]]>([
    ['the user', getUser, ['<html>Paula</html>', {message: 'Maintenance'}, null]],
    ["the user's configuration", getUserConfig, ['', {}, {config: 'none'}]],
    ['the sign-in', () => signin({email: 'a@b.c', password: 'x'}), [{}, {data: {jwt: null}}]],
  ])('of %s is a failed request', async (_, ask, answers) => {
    for (const answer of answers) {
      backend.get.mockResolvedValue(answer);
      backend.post.mockResolvedValue(answer);
      await expect(ask()).rejects.toThrow('Unexpected answer');
    }
  });

  test('is mended where what is meant is clear', async () => {
    backend.get.mockResolvedValue({user_id: 7, phone: 14155550101});
    expect(await getUser()).toEqual({userId: 7, phone: '+14155550101'});
    const privacy = {categoryName: 'privacy', policyName: 7};
    backend.get.mockResolvedValue([null, privacy]);
    expect(await getPolicies({brand: 'ORVELLO', locale: 'en_US'})).toEqual([
      {categoryName: 'privacy', policyName: undefined},
    ]);
  });
});

test('a questionnaire updates the care plan unless told not to', async () => {
  await saveQuestionnaire({battery_id: 7, questionnaire: []});
  await saveQuestionnaire({battery_id: 7, questionnaire: [], updateCarePlan: false});
  expect(backend.post.mock.calls.map(([, , options]) => options)).toEqual([
    {params: {battery_id: 7, update_careplan: true}},
    {params: {battery_id: 7, update_careplan: false}},
  ]);
});

test('ranges of motion arrive as numbers', async () => {
  const answerWith = (sensor: object) => ({playlists: [{exercises: [{sensors: [sensor]}]}]});
  backend.get.mockResolvedValue(answerWith({romMax: '70.5', romExpected: 45}));
  expect(await getPlaylist({amount: 2})).toEqual(answerWith({romMax: 70.5, romExpected: 45}));
});

test('the history of the former app keeps its keys', async () => {
  const history = {status: 'COMPLETED', data: {data: {hour: {up_time: 1}}}};
  backend.get.mockResolvedValue(history);
  expect(await getOrvelloPostureData()).toEqual(history);
});

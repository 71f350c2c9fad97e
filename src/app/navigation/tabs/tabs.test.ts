import {simulatedPhone} from '@/platform/simulatedPhone';
import {postureTabNavigation} from '@/services/navigation/postureTabNavigation';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {getPostureTabs} from './getPostureTabs';

const SHORT = ['Home', 'Stats', 'Discover', 'Support'];
const WITH_SIT_STAND = ['Home', 'SitStand', 'Stats', 'Discover', 'Support'];

const configure = async (isActive: boolean, features: object = {}) => {
  const remoteConfig = {
    is_stand_sit_feature_active: String(isActive),
    features: JSON.stringify(features),
  };
  simulatedPhone.turn({remoteConfig});
  await FirebaseRCService.init();
};

test.each([
  [false, undefined, SHORT],
  [true, undefined, WITH_SIT_STAND],
  [true, 'B 2.6.8', WITH_SIT_STAND],
  [true, 'B 2.6.7', SHORT],
])('sit/stand active: %p, firmware %s: tabs %j', async (isActive, firmware, tabs) => {
  await configure(isActive);
  expect(getPostureTabs(firmware)).toEqual(tabs);
});

test.each([
  [
    ['Support', 'Home'],
    ['Support', 'Home'],
  ],
  [['Coach', 'Stats', 'toString', 'Stats', null], ['Stats']],
  ['Home', SHORT],
  [[], SHORT],
])('remote configuration asks for the tabs %j', async (sequence, tabs) => {
  await configure(false, {PSTTabs: {sequence}});
  expect(getPostureTabs(undefined)).toEqual(tabs);
});

test.each([
  [{isPostureOptInNeeded: true, isPostureOnboardingDone: true}, []],
  [{isPostureOnboardingDone: true}, ['Posture']],
  [{}, ['PostureOnboarding']],
])('the Posture tab of a user with %j opens %j', (user, pages) => {
  const navigate = jest.fn();
  const migratePostureUser = jest.fn();
  postureTabNavigation({navigate}, {...user, migratePostureUser});
  expect(navigate.mock.calls.flat()).toEqual(pages);
  expect(migratePostureUser).toHaveBeenCalledTimes(pages.length === 0 ? 1 : 0);
});

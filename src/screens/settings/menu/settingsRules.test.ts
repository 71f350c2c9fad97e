/*
 * Checks the rules that decide which entries and sub-items of the settings menu a user sees. The
 * first table runs the real item list through both filters and compares ids. The second puts the
 * sub-items of the sensor entry through shouldHideSubItem for different states of the sensor and
 * of remote configuration. The last test covers an incomplete configuration entry and the Spanish
 * titles.
 */
import {t} from '@/i18n/i18n';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {
  SETTINGS_ITEMS,
  SETTINGS_SUB_ITEMS_BY_SETTINGS_ITEM_ID,
  SettingsPages,
  SubItemsPages,
} from './settingsItems';
import {filterSettingsItems, filterSubItems, shouldHideSubItem} from './settingsRules';

/**
 * The simulated phone must hold the features before init runs, since init fetches them into the
 * service. Tests await the result before they ask the rules.
 */
const fetchFeatures = (features: object) => {
  simulatedPhone.turn({remoteConfig: {features: JSON.stringify(features)}});
  return FirebaseRCService.init();
};

test.each([
  ['PST', false, {2: [1, 2, 3, 12, 13], 3: [4, 5, 6]}],
  ['MSK', false, {2: [], 3: [4, 5, 6]}],
  ['ZNT', true, {3: [4, 6], 7: []}],
])('the menu of the program %s (with a subscription to manage: %p)', (program, managed, some) => {
  const isSensorless = program === 'ZNT';
  const menu = filterSettingsItems(SETTINGS_ITEMS, isSensorless, managed).map(({id, subItems}) => [
    id,
    filterSubItems(id, subItems, program === 'PST', isSensorless),
  ]);
  // Entries that are the same in each row. The row's own part is spread last: for ZNT, entry 3
  // lacks sub-item 5 and entry 2 is absent, as the sensor entry itself is dropped.
  const common = {1: [], 4: [7, 8, 9, 14], 5: [10, 11], 6: []};
  expect(Object.fromEntries(menu)).toEqual({...common, ...some});
});

/**
 * One switch is enough to allow the sensor's settings, so ON leaves the other one off.
 */
const ON = {isVibrationPatternChangeEnabled: false, isRangeChangeEnabled: true};
const OFF = {isVibrationPatternChangeEnabled: false, isRangeChangeEnabled: false};
const {sensorInfo, sensorSettings, sensorHaveNotSet, pairNewSensor, sensorNotConnected} =
  SubItemsPages;

test.each([
  [false, true, true, {deviceConfig: ON}, [sensorHaveNotSet]],
  [true, false, true, {deviceConfig: ON}, [sensorNotConnected]],
  [true, true, true, {deviceConfig: ON}, [sensorInfo, sensorSettings, pairNewSensor]],
  [true, true, false, {deviceConfig: ON}, [sensorInfo, pairNewSensor]],
  [true, true, true, {deviceConfig: OFF}, [sensorInfo, pairNewSensor]],
  [true, true, true, {}, [sensorInfo, pairNewSensor]],
])(
  'a sensor that is paired: %p, connected: %p, with settings: %p, under %j',
  async (isPaired, isConnected, hasFreestyleSettings, features, shown) => {
    await fetchFeatures(features);
    const entry = SETTINGS_ITEMS.find(({id}) => id === SettingsPages.mySensor);
    const sensor = {isPaired, isConnected, hasFreestyleSettings};
    expect(entry?.subItems.filter(item => !shouldHideSubItem(item, sensor))).toEqual(shown);
  },
);

test('an employer’s entry counts though parts of it are missing, and every row has a Spanish name', async () => {
  await fetchFeatures({manage_subscription: {7: {popup_content: {en: {title: 'Your plan'}}}}});
  expect(FirebaseRCService.getManageSubscription('7')).toBeDefined();
  const subItems = Object.values(SETTINGS_SUB_ITEMS_BY_SETTINGS_ITEM_ID);
  expect([...SETTINGS_ITEMS, ...subItems].filter(({title}) => !t(title, {lng: 'es'}))).toEqual([]);
});

import {
  buildConnectWithRetriesConfig,
  getUserEmail,
  getUserFeature,
  getUserSignUpDate,
  heightConverter,
  type PairedDevice,
  parsePostureOptIn,
  parseUserFeatures,
  weightConverter,
} from './userUtils';

it.each([
  [undefined, 'MSK'],
  [[], 'MSK'],
  [['PST'], 'PST'],
  [['ABC'], 'ABC'],
  [['MSK', 'PST'], 'MSK_AND_POS'],
  [['PST', 'MSK', 'ZNT'], 'MSK_AND_POS'],
  [['MSK', 'ZNT'], 'ZNT'],
  [['PST', 'ZNT'], 'ZNT'],
  [['PST', 'MSK_AND_POS'], 'MSK'],
])('the programs %p make %s', (codes, feature) => {
  expect(getUserFeature(codes)).toBe(feature);
});

it('reads programs and the posture opt-in from the subscriptions', () => {
  expect(parseUserFeatures({msk: {}, pst: {}})).toEqual(['MSK', 'PST']);
  expect(parsePostureOptIn({PST: {optIn: false}})).toBe(true);
  expect(parsePostureOptIn({PST: {optIn: true}})).toBe(false);
  expect(parsePostureOptIn({PST: {}})).toBe(false);
  expect(parseUserFeatures(null)).toEqual([]);
  expect(parsePostureOptIn(null)).toBe(false);
  expect(parsePostureOptIn({PST: null})).toBe(false);
});

it('looks for every paired sensor', () => {
  const sensor = {hw: '1', fw: '2', name: 'Orvello'};
  const devices: PairedDevice[] = [{left: sensor}, {right: sensor}];

  expect(buildConnectWithRetriesConfig(true, devices, 3)).toEqual({
    numberOfDevices: 2,
    id: ['left', 'right'],
    retries: 3,
  });
  expect(buildConnectWithRetriesConfig(false, devices, 3)).toBeNull();
});

it.each([
  [170, `5' 7"`],
  [180, `5' 11"`],
  [182, `6' 0"`],
])('%d cm are %s', (height, feet) => {
  expect(heightConverter(height)).toEqual({value: feet, valueWithUnit: `${feet} ft`});
});

it('shows measures in the chosen unit, and nothing for a missing one', () => {
  expect(heightConverter(170.4, 'cm')).toEqual({value: '170', valueWithUnit: '170 cm'});
  expect(weightConverter(70)).toEqual({value: '154', valueWithUnit: '154 lbs'});
  expect(weightConverter(70, null)).toEqual(weightConverter(70, 'lbs'));
  expect(weightConverter(70, 'kg')).toEqual({value: '70', valueWithUnit: '70 kg'});
  expect(heightConverter(0)).toEqual({value: '', valueWithUnit: ''});
  expect(weightConverter(undefined)).toEqual({value: '', valueWithUnit: ''});
});

it('falls back when the user lacks an e-mail or a sign-up date', () => {
  expect(getUserEmail({emailVisible: 'seen@ab.com', email: 'jo@ab.com'}, 'N/A')).toBe(
    'seen@ab.com',
  );
  expect(getUserEmail({emailVisible: '', email: 'jo@ab.com'}, 'N/A')).toBe('jo@ab.com');
  expect(getUserEmail(null, 'N/A')).toBe('N/A');
  expect(getUserSignUpDate({createdAt: '2024-05-03T10:00:00Z'}, 'N/A')).toEqual(
    new Date('2024-05-03T10:00:00Z'),
  );
  expect(getUserSignUpDate({dtInsert: '2024-05-03T10:00:00Z'}, 'N/A')).toBe('N/A');
  expect(getUserSignUpDate({createdAt: 'soon'}, 'N/A')).toBe('N/A');
});

it('reads the sign-up date where the other brand keeps it', () => {
  jest.resetModules();
  jest.doMock('@/platform/settings', () => ({settings: {APP_BRAND: 'razareruvad'}}));
  const kindra = require('./userUtils') as typeof import('./userUtils');

  expect(kindra.getUserSignUpDate({dtInsert: '2024-05-03T10:00:00Z'}, 'N/A')).toEqual(
    new Date('2024-05-03T10:00:00Z'),
  );
});

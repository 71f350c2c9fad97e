import {getCountryList} from './countries';
import {longestMobileNumbers} from './longestMobileNumbers';
import {
  extractPhoneNumber,
  formatPhoneNumber,
  getExamplePhoneNumber,
  getPhoneNumberLength,
  isValidPhoneNumber,
  toE164,
} from './phoneNumbers';

it.each([
  ['4155552671', 'US', '(415) 555-2671'],
  [4155552671, 'US', '(415) 555-2671'],
  ['612345678', 'ES', '612 34 56 78'],
  ['(415', 'US', '41'],
  ['jo@ab', 'US', 'jo@ab'],
  ['jo.smith', 'US', 'jo.smith'],
  ['75.123', 'NC', '75.12.3'],
  [undefined, 'US', ''],
])('writes %p as people in %s do', (typed, country, shown) => {
  expect(formatPhoneNumber(typed, country)).toBe(shown);
});

it('takes the number to dial out of a text', () => {
  expect(extractPhoneNumber('Call +1 (800) 555-0199, ext. 7')).toBe('+18005550199,7');
  expect(extractPhoneNumber('Call us')).toBeUndefined();
});

it('lists every country once, sorted by name', () => {
  const countries = getCountryList();
  const names = countries.map(({country}) => country);

  expect(names).toEqual([...new Set(names)].sort());
  expect(names).not.toContain('Macedonia');
  expect(countries).toEqual(
    expect.arrayContaining([
      {country: 'North Macedonia', countryCodes: ['389'], isoCode2: 'MK', isoCode3: 'MKD'},
      {country: 'Dominican Republic', countryCodes: ['1'], isoCode2: 'DO', isoCode3: 'DOM'},
      {country: 'Puerto Rico', countryCodes: ['1'], isoCode2: 'PR', isoCode3: 'PRI'},
    ]),
  );
});

describe('the number for the server', () => {
  it('is that of every country as people there write it', () => {
    for (const {isoCode2, countryCodes} of getCountryList()) {
      const written = getExamplePhoneNumber(isoCode2) ?? '';
      const sent = toE164(written, isoCode2) ?? '';

      expect(isValidPhoneNumber(sent, isoCode2)).toBe(true);
      expect(countryCodes.some(code => sent.startsWith(`+${code}`))).toBe(true);
      // However much of the country's own prefix is written, the digits of the number are all there.
      expect(written.replace(/\D/g, '')).toContain(sent.slice(-4));
    }
  });

  it.each([
    ['06 20 123 4567', 'HU', '+36201234567'],
    ['01 23 45 6789', 'CI', '+2250123456789'],
    ['0 (415) 555-2671', 'US', '+14155552671'],
    ['+44 7400 123456', 'US', '+447400123456'],
    ['hello', 'US', undefined],
  ])('of %p in %s is %p', (written, country, sent) => {
    expect(toE164(written, country)).toBe(sent);
  });
});

it('knows how long a number can get', () => {
  expect(getPhoneNumberLength('US')).toBe(14);
  expect(getPhoneNumberLength('GB')).toBe(12);
  expect(getPhoneNumberLength('AQ')).toBeUndefined();
  for (const [country, written] of Object.entries(longestMobileNumbers)) {
    expect([written, isValidPhoneNumber(written, country)]).toEqual([written, true]);
    expect(written.length).toBeGreaterThan(getExamplePhoneNumber(country)?.length ?? 0);
  }
});

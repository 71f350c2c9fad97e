import {getCountryList} from './countries';
import {extractPhoneNumber, formatPhoneNumber} from './phoneNumbers';

it.each([
  ['4155552671', 'US', '(415) 555-2671'],
  [4155552671, 'US', '(415) 555-2671'],
  ['612345678', 'ES', '612 34 56 78'],
  ['(415', 'US', '41'],
  ['jo@ab', 'US', 'jo@ab'],
  ['jo.smith', 'US', 'jo.smith'],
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

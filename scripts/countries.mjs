// Writes the country list of the phone-number fields: `node scripts/countries.mjs && npm run format`.
import {writeFileSync} from 'node:fs';
import {countries, getCountryData} from 'countries-list';
import {getCountryCallingCode, isSupportedCountry} from 'libphonenumber-js';

const list = Object.keys(countries)
  // The others are places without a phone network of their own.
  .filter(code => isSupportedCountry(code))
  .map(code => ({
    country: countries[code].name,
    countryCodes: [getCountryCallingCode(code)],
    isoCode2: code,
    isoCode3: getCountryData(code).iso3,
  }))
  .sort((a, b) => (a.country < b.country ? -1 : 1));

const rows = list.map(country => `  ${JSON.stringify(country)}`);
writeFileSync(
  new URL('../src/utils/countries.json', import.meta.url),
  `[\n${rows.join(',\n')}\n]\n`,
);

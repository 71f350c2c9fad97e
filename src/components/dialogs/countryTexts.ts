import type {Country} from '@/utils/countries';

export const countryLabel = ({country, countryCodes}: Country): string =>
  `${country} (+${countryCodes.join(',')})`;

/** What people also call a country, by its two-letter code: older names, short ones and some Spanish ones. */
const otherNames: Partial<Record<string, string>> = {
  AE: 'UAE',
  CD: 'Congo-Kinshasa',
  CG: 'Congo-Brazzaville',
  CI: 'Cote d’Ivoire',
  CV: 'Cape Verde',
  CZ: 'Czech Republic',
  DO: 'República Dominicana',
  ES: 'España',
  GB: 'UK, Great Britain, England, Scotland, Wales, Northern Ireland',
  GQ: 'Guinea Ecuatorial',
  MM: 'Burma',
  NL: 'Holland',
  SZ: 'Swaziland',
  TL: 'Timor-Leste',
  TR: 'Turkey',
  US: 'USA, America, Estados Unidos',
};

/** The text in which a search for a country looks. */
export const countrySearchText = (country: Country): string =>
  `${countryLabel(country)} ${otherNames[country.isoCode2] ?? ''}`;

import type {Country} from '@/utils/countries';

export const countryLabel = ({country, countryCodes}: Country): string =>
  `${country} (+${countryCodes.join(',')})`;

/** What people also call a country, by its two-letter code. */
const otherNames: Partial<Record<string, string>> = {
  AE: 'UAE',
  CD: 'Congo-Kinshasa',
  CG: 'Congo-Brazzaville',
  CI: 'Cote d’Ivoire',
  CV: 'Cape Verde',
  CZ: 'Czech Republic',
  GB: 'UK, Great Britain, England, Scotland, Wales, Northern Ireland',
  MM: 'Burma',
  NL: 'Holland',
  SZ: 'Swaziland',
  TL: 'Timor-Leste',
  TR: 'Turkey',
  US: 'USA, America',
};

/** The text in which a search for a country looks. */
export const countrySearchText = ({country, isoCode2}: Country): string =>
  `${country} ${otherNames[isoCode2] ?? ''}`;

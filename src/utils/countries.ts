import {settings} from '@/platform/settings';
import countries from './countries.json';

export interface Country {
  country: string;
  /** Without the "+". */
  countryCodes: string[];
  isoCode2: string;
  isoCode3: string;
}

/** Sorted by name. */
export const getCountryList = (): Country[] => [...countries];

// Public; the app itself doesn't use it.
/** The address of the country's flag. */
export const getCountryFlag = (isoCode = 'US'): string =>
  `${settings.COUNTRY_FLAGS_URL}${isoCode.toLowerCase()}.svg`;

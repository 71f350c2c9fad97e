import * as orvello from '@/brands/orvello/assets/brandIcons';
import * as razareruvad from '@/brands/razareruvad/assets/brandIcons';
import {BRAND_TYPES} from '@/constants/appConstants';
import {settings} from '@/platform/settings';
import {createColors} from '@/theme/colors';
import {mapValues} from '@/utils/mapValues';
import {picture} from './picture';

/** The pictures that each brand has of its own, under the same names. */
export function createBrandIcons(brand: string) {
  const {primary} = createColors(brand);
  return mapValues(brand === BRAND_TYPES.orvello ? orvello : razareruvad, source =>
    picture(source, primary),
  );
}

export const brandIcons = createBrandIcons(settings.APP_BRAND);

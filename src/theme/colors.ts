import {orvelloColors} from '@/brands/orvello/theme/colors';
import {razareruvadColors} from '@/brands/razareruvad/theme/colors';
import {settings} from '@/platform/settings';
import {mapValues} from '@/utils/mapValues';
import {basePalette} from './basePalette';
import {colorRoles} from './colorRoles';

type ColorRole = keyof typeof colorRoles;

/** Colours that a brand sets over the common ones; a group such as `alert` is replaced whole. */
export type BrandColors = Partial<typeof orvelloColors>;

export type Colors = typeof basePalette & Record<ColorRole, string> & BrandColors;

const overlays: Record<string, BrandColors> = {
  orvello: orvelloColors,
  razareruvad: razareruvadColors,
};

/** Roles point at base colours, never at a brand's: the overlay comes last and changes no other name. */
export function createColors(brand: string): Colors {
  const roles = mapValues(colorRoles, baseColor => basePalette[baseColor]);
  return {...basePalette, ...roles, ...overlays[brand]};
}

// Public; the app itself doesn't use it.
export const brandColors = overlays[settings.APP_BRAND] ?? {};

export const colors = createColors(settings.APP_BRAND);

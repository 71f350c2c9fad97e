import {IconNoInternet} from '@/assets/images/registry';
import * as orvello from '@/brands/orvello/assets/registry';
import {BRAND_TYPES} from '@/constants/appConstants';
import {settings} from '@/platform/settings';
import {createColors} from '@/theme/colors';
import {mapValues} from '@/utils/mapValues';
import type {Drawing} from './Drawing';
import {type Icons, icons} from './icons';
import {picture} from './picture';
import {registryDrawings} from './registryDrawings';

/** Drawings that a brand may replace with its own. */
function createCommonRegistry(brand: string, icons: Icons) {
  const {primary} = createColors(brand);
  return {
    ImageLogout: icons.IconLogOutCat,
    IconWelcomeAvatar: icons.ProfilePlaceholder,
    IconClose: registryDrawings.IconClose,
    IconComingSoonCat: icons.IconComingSoonCat,
    IconMailHighlighted: icons.IconMailHighlighted,
    IconDeleteAccount: icons.DeleteAccount,
    IconGreenCircleCheck: icons.IconGreenCircleCheck,
    IconSandClock: icons.IconSandClock,
    IconSadSensor: icons.IconSadSensor,
    IconVectorRight: icons.IconVectorRight,
    IconPowerButton: icons.IconPowerButton,
    IconCharger: icons.IconCharger,
    IconBluetooth: icons.IconBluetooth,
    IconCantConnectCat: icons.IconCantConnectCat,
    IconIncorrectNumber: icons.IconIncorrectNumber,
    IconNoInternet: picture(IconNoInternet, primary),
    IconAdhesive: registryDrawings.IconAdhesive,
  };
}

type IconRegistry = Record<keyof ReturnType<typeof createCommonRegistry>, Drawing>;

function createRegistry(brand: string, icons: Icons): IconRegistry {
  const common = createCommonRegistry(brand, icons);
  if (brand !== BRAND_TYPES.orvello) {
    return common;
  }
  const {primary} = createColors(brand);
  return {
    ...common,
    ...mapValues(orvello, source => picture(source, primary)),
    IconWelcomeAvatar: registryDrawings.IconWelcomeAvatar,
    IconMailHighlighted: registryDrawings.IconMailHighlighted,
  };
}

export const SVG = createRegistry(settings.APP_BRAND, icons);

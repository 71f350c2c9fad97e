import {orvelloAnalytics} from '@/brands/orvello/analytics';
import {razareruvadAnalytics} from '@/brands/razareruvad/analytics';
import {settings} from '@/platform/settings';
import {BaseAnalyticEvents} from './analyticEvents';
import {BaseAnalyticScreens} from './analyticScreens';

interface BrandAnalytics {
  AnalyticEvents: Partial<typeof orvelloAnalytics.AnalyticEvents>;
  AnalyticScreens: Partial<typeof orvelloAnalytics.AnalyticScreens>;
}

const addOns: Record<string, BrandAnalytics> = {
  orvello: orvelloAnalytics,
  razareruvad: razareruvadAnalytics,
};

/** The names that a brand sends: the common ones, with its own laid over them. */
export function createAnalyticNames(brand: string) {
  const addOn = addOns[brand];
  return {
    AnalyticEvents: {...BaseAnalyticEvents, ...addOn?.AnalyticEvents},
    AnalyticScreens: {...BaseAnalyticScreens, ...addOn?.AnalyticScreens},
  };
}

export const brandAnalytics: BrandAnalytics = addOns[settings.APP_BRAND] ?? razareruvadAnalytics;

export const {AnalyticEvents, AnalyticScreens} = createAnalyticNames(settings.APP_BRAND);

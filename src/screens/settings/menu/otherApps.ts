import {settings} from '@/platform/settings';
import type {StoreLinkOptions} from '@/services/linkUtils';

/** The maker's other apps. */
export const VELMO_APP: StoreLinkOptions = {
  appName: 'velmo-health',
  appStoreId: Number(settings.VELMO_APP_STORE_ID),
  appStoreLocale: 'us',
  playStoreId: settings.VELMO_PLAY_STORE_ID,
};
export const VELMO_APP_DEEP_LINK = 'qvt-velmo://main';

export const QUENDAL_APP: StoreLinkOptions = {
  appName: 'quendal',
  appStoreId: Number(settings.QUENDAL_APP_STORE_ID),
  appStoreLocale: 'us',
  playStoreId: settings.QUENDAL_PLAY_STORE_ID,
};
export const QUENDAL_APP_DEEP_LINK = 'quendal://main';

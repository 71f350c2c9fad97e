import {Dimensions} from 'react-native';
import {settings} from '@/platform/settings';

export const BRAND_TYPES = {orvello: 'orvello', razareruvad: 'razareruvad'} as const;

export const IS_ORVELLO = settings.APP_BRAND === BRAND_TYPES.orvello;
export const IS_KINDRA = settings.APP_BRAND === BRAND_TYPES.razareruvad;

export const VELMO_KINDRA = 'Velmo Kindra';
export const ORVELLO = 'Orvello';
/** The brand's name as users read it. */
export const BRAND_NAME = IS_KINDRA ? VELMO_KINDRA : ORVELLO;

/** The app's name towards the log service and the web portal, the same for both brands. */
export const APP_NAME = 'velmo-kindra';

/** ms */
export const BASE_API_TIMEOUT = 10_000;

/** After so many quick taps on the sign-in logo, the next one switches QA mode on. */
export const QA_MODE_CLICK_TO_ACTIVATE = 5;

// The window as it was when the app was loaded; it does not follow a later change. Android also loads the app for
// a push, and the phone may lie on its side then.
const {width, height, scale} = Dimensions.get('window');
export const SCREEN_WIDTH = Math.min(width, height);
export const SCREEN_HEIGHT = Math.max(width, height);
/** Physical pixels to a point. */
export const SCREEN_SCALE = scale;
/** As on the smallest phones, which lack the room for some pictures and tall layouts. */
export const IS_LOW_SCREEN = SCREEN_HEIGHT < 640;
export const CARD_WIDTH = SCREEN_WIDTH - 48;
export const TAB_BAR_HEIGHT = 50;

/** Cached media older than this many days are deleted at start. */
export const CLEAR_FILESYSTEM_DEFAULT_DAYS = 10;
/** Bytes. Larger cached files are read piece by piece. */
export const CHUNK_SIZE = 3 * 1024 * 1024;

export const SEC_IN_MIN = 60;
export const MS_IN_SEC = 1000;
export const MS_IN_MIN = SEC_IN_MIN * MS_IN_SEC;

export const SupportedFileExtensions = {
  mp3: 'mp3',
  mp4: 'mp4',
  png: 'png',
  json: 'json',
  jpg: 'jpg',
  svg: 'svg',
} as const;
export type SupportedFileExtension =
  (typeof SupportedFileExtensions)[keyof typeof SupportedFileExtensions];

/** What became of the support e-mail. */
export const EMAIL_STATUS = {success: 'success', failed: 'failed'} as const;

// Public; the app itself doesn't use it.
export const AppState = {
  active: 'active',
  background: 'background',
  inactive: 'inactive',
} as const;
export type AppState = (typeof AppState)[keyof typeof AppState];

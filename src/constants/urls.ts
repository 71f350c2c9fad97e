import {settings} from '@/platform/settings';
import {APP_NAME} from './appConstants';

/** Links with it open pages of this app. */
export const LINK_PREFIX = 'velmo-msk://';

export const {VELMO_SITE_URL, ORVELLO_SITE_URL} = settings;

// "webview=true" tells the site that it is shown inside the app.
export const ORDER_HERE_URL = `${ORVELLO_SITE_URL}/all-products/?webview=true`;
export const ORVELLO_GET_ADHESIVE = `${ORVELLO_SITE_URL}/products/orvello-adhesives`;
export const ORVELLO_SUPPORT_PAGE = `${ORVELLO_SITE_URL}/blog/category/help/`;
export const VELMO_SITE_TERMS = `${ORVELLO_SITE_URL}/terms-of-use/?webview=true`;
export const VELMO_SITE_PRIVACY_POLICY = `${ORVELLO_SITE_URL}/privacy/?webview=true`;

/** The Discover pages of the web portal. */
export const DISCOVERY_URL = `${settings.WEB_PORTAL_URL}?webview=true&app=${APP_NAME}`;
export const DISCOVER_BASE_URL = DISCOVERY_URL;

/** The brand whose policies both builds show. */
export const VELMO_BRAND = 'ORVELLO';
/** The brand whose policies are loaded once a user has agreed to changes. */
export const KINDRA_BRAND = 'KINDRA';

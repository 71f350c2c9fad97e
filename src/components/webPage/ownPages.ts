import {SECRETS_SCRIPT} from '@/constants/webViewConstants';
import {settings} from '@/platform/settings';

const getOrigin = (url: string): string | undefined =>
  URL.canParse(url) ? new URL(url).origin : undefined;

/** Pages that work with the user's session, act on the app and log under its keys. Shops do not. */
const ownOrigins = [
  settings.WEB_PORTAL_URL,
  settings.POSTURE_ENROLLMENT_URL,
  settings.POSTURE_ONBOARDING_URL,
  settings.POSTURE_SA_ONBOARDING_URL,
  settings.ZNT_ONBOARDING_URL,
  settings.SCHEDULE_CALL,
  settings.VEXA_REASSESSMENT_URL,
  settings.VELMO_SITE_FAQ,
].flatMap(url => getOrigin(url) ?? []);

export const isOwnPage = (url: string): boolean => {
  const origin = getOrigin(url);
  return origin !== undefined && ownOrigins.includes(origin);
};

/** Web views don't name the page of every message. */
export const isForeignPage = (url: string | undefined): boolean => !!url && !isOwnPage(url);

/** The script checks the address, because a link can lead the same web view to another site. */
export const OWN_PAGES_SCRIPT = `
if (${JSON.stringify(ownOrigins)}.includes(window.location.origin)) {
${SECRETS_SCRIPT}
}
true;
`;

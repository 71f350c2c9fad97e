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

/** False when the web view doesn't know the page's address. */
export const isOwnPage = (url: string): boolean => {
  const origin = getOrigin(url);
  return origin !== undefined && ownOrigins.includes(origin);
};

/** The script checks the address, because a link can lead the same web view to another site. */
export const ownPagesScript = (script: string): string => `
if (${JSON.stringify(ownOrigins)}.includes(window.location.origin)) {
${script}
}
true;
`;

export const OWN_PAGES_SCRIPT = ownPagesScript(SECRETS_SCRIPT);

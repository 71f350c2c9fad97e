import {settings} from '@/platform/settings';

/** Titles of the in-app web view: catalogue keys, except the two site names. */
export const WebViewTitles = {
  Terms: 'settings_terms_conditions',
  PrivacyPolicy: 'settings_privacy_policy',
  Faq: 'settings_faq',
  Schedule: 'schedule_video_call',
  OrderHere: 'order_here',
  GetAdhesive: 'get_adhesives',
  VelmoHealth: 'Velmo Health',
  OrvelloPose: 'Orvello',
} as const;

/**
 * Runs before the content of our own web pages, which log and report under these keys. The last line
 * is what the web view needs as the script's result.
 */
export const SECRETS_SCRIPT = `
window.segmentToken = ${JSON.stringify(settings.SEGMENT_WEB_TOKEN)};
window.coralogixToken = ${JSON.stringify(settings.CORALOGIX_TOKEN)};
true;
`;

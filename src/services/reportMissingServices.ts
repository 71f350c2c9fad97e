import {firebaseAnalytics} from '@/platform/firebaseAnalytics';
import {type BuildSettings, settings} from '@/platform/settings';

/** Each outside service that the app can do without, by the build setting that it needs. */
const SERVICES = {
  CORALOGIX_URL: 'Log shipping',
  KAFKA_EVENTS_API_PUBLIC_ENDPOINT: 'Event ingestion',
  SEGMENT_WRITE_KEY: 'Segment',
  BRAZE_API_KEY: 'Braze',
  BRAZE_ENDPOINT: 'Braze',
  UXCAM_APP_KEY: 'Session recording',
} satisfies Partial<Record<keyof BuildSettings, string>>;

/** Says on the console which services are off in this build, and what would turn them on. */
export function reportMissingServices(): void {
  const missing = (Object.keys(SERVICES) as (keyof typeof SERVICES)[]).filter(
    name => !settings[name],
  );
  for (const name of missing) {
    console.info(`${SERVICES[name]} is off: ${name} is not set`);
  }
  if (!firebaseAnalytics.isAvailable) {
    console.info('Firebase Analytics is off: this build has no account for it');
  }
}

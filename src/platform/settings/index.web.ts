import {simulatedPhone} from '../simulatedPhone';
import defaults from './defaults.json';
import type {BuildSettings} from './types';

export type {BuildSettings} from './types';

const world = simulatedPhone.worldUrl;

/** In the browser one build serves both brands, and every service stands in the simulated world. */
export const settings: BuildSettings = {
  ...defaults,
  APP_BRAND: simulatedPhone.brand,
  SIMULATOR_URL: world,
  BASE_URL: `${world}/api`,
  WEB_PORTAL_URL: `${world}/pages/portal`,
  MSK_PUBLIC_BUCKET_URL: `${world}/media/`,
  POSTURE_ENROLLMENT_URL: `${world}/pages/enrolment`,
  POSTURE_ONBOARDING_URL: `${world}/pages/posture-onboarding`,
  POSTURE_SA_ONBOARDING_URL: `${world}/pages/posture/`,
  ZNT_ONBOARDING_URL: `${world}/pages/camera-onboarding`,
  SCHEDULE_CALL: `${world}/pages/schedule`,
  VEXA_BASE_URL: `${world}/assessment`,
  VEXA_CONTENT_BUCKET_URL: `${world}/media/assessment/`,
  VEXA_RECORDINGS_BUCKET: 'simulated-recordings',
  VEXA_IDENTITY_POOL_ID: 'us-west-2:00000000-0000-4000-8000-000000000000',
  VEXA_REASSESSMENT_URL: `${world}/pages/reassessment`,
  HYGRAPH_URL: `${world}/content`,
  ORVELLO_SITE_URL: `${world}/pages/orvello`,
  VELMO_SITE_URL: `${world}/pages/velmo`,
  VELMO_SITE_FAQ: `${world}/pages/velmo/faq`,
  SENSOR_RATING_URL: `${world}/pages/rating`,
  VELMO_APP_STORE_ID: '1000000001',
  VELMO_PLAY_STORE_ID: 'com.example.velmo',
  QUENDAL_APP_STORE_ID: '1000000002',
  QUENDAL_PLAY_STORE_ID: 'com.example.quendal',
  SUPPORT_EMAIL: 'support@example.com',
  SEGMENT_WRITE_KEY: 'simulated',
  SEGMENT_WEB_TOKEN: 'simulated',
  BRAZE_API_KEY: 'simulated',
  BRAZE_ENDPOINT: 'simulated',
  CORALOGIX_URL: `${world}/logs`,
  CORALOGIX_TOKEN: 'simulated-log-token',
  UXCAM_APP_KEY: 'simulated',
  KAFKA_EVENTS_API_PUBLIC_ENDPOINT: `${world}/events`,
  KAFKA_EVENTS_X_API_KEY: 'simulated-event-key',
  AUTOMATION_MODE: 'false',
  VEXA_MODE: 'true',
};

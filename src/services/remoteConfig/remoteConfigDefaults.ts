import {settings} from '@/platform/settings';

/** One way to reach customer support. A field that does not apply is empty. */
export interface ContactSupportDetails {
  title: string;
  email: string;
  email_display: string;
  /** For users of the program that needs only the camera. */
  email_znt: string;
  email_znt_display: string;
  number: string;
  number_display: string;
  /** Opening hours. */
  time: string;
}

export interface SupportContact extends ContactSupportDetails {
  en?: ContactSupportDetails;
  es?: ContactSupportDetails;
}

/** A group of help articles. */
export interface SupportArticle {
  title?: string;
  /** Address of an SVG picture. */
  icon: string;
  submenu?: {title: string; url: string}[];
}

/** How the users of one employer end their subscription. */
export interface ManageSubscriptionConfig {
  url?: string;
  /** By language code. */
  popup_content?: Record<string, {title?: string; description?: string} | undefined>;
}

export interface FeatureFlags {
  /** Order of the bottom tabs of the posture program, without and with the sit/stand tab. */
  PSTTabs: {sequence?: string[]; sequence_standapp?: string[]};
  homePageDiscoverBanner: boolean;
  deviceConfig: {isVibrationPatternChangeEnabled?: boolean; isRangeChangeEnabled?: boolean};
  showVibrationsCount: boolean;
  uxcamEnabled: boolean;
  isLanguageSwitchEnabled: boolean;
  BREVIK_DEMO_OVERVIEW: boolean;
  analytics: {
    is_segment_enabled?: boolean;
    is_kafka_analytics_enabled?: boolean;
    is_braze_enabled?: boolean;
  };
  /** Braze gets only the events whose names contain one of these. */
  allowed_braze_events: string[];
  /** Crash reporting stays off while this is empty. */
  sentry_dsn: string;
  /** By employer id. */
  manage_subscription: Record<string, ManageSubscriptionConfig | undefined>;
}

export interface DestinationRule {
  /** Path to a property of the event, for example "properties.items.0". */
  field: string;
  /** "contains" or "exact"; any other matches nothing. */
  type: string;
  value: unknown;
}

/** Which events a destination gets. */
export interface DestinationFilter {
  whitelist?: DestinationRule[];
  /** With the condition "all" every rule has to match, else one is enough. */
  blacklist?: {conditionType: string; configuration: DestinationRule[]}[];
}

export interface KafkaConfig {
  /** Events per upload. */
  BATCH_SIZE: number;
  BATCH_TIME_IN_SECS: number;
  /** By name of the destination. */
  destinations_data: Record<string, DestinationFilter>;
  satellite_list: string[];
  KAFKA_EVENTS_PUBLIC_API_KEY_development: string;
  KAFKA_EVENTS_PUBLIC_API_KEY_qa: string;
  KAFKA_EVENTS_PUBLIC_API_KEY_production: string;
}

export const DEFAULT_FEATURE_FLAGS = {
  PSTTabs: {
    sequence: ['Home', 'Stats', 'Discover', 'Support'],
    sequence_standapp: ['Home', 'SitStand', 'Stats', 'Discover', 'Support'],
  },
  homePageDiscoverBanner: true,
  deviceConfig: {isVibrationPatternChangeEnabled: true, isRangeChangeEnabled: true},
  showVibrationsCount: true,
  uxcamEnabled: false,
  isLanguageSwitchEnabled: false,
  BREVIK_DEMO_OVERVIEW: false,
  analytics: {is_segment_enabled: true, is_kafka_analytics_enabled: true, is_braze_enabled: true},
  allowed_braze_events: [
    'daily_goal_complete',
    'daily_goal_started',
    'daily_goal_progress',
    'daily_progress_percent',
  ],
  sentry_dsn: '',
  manage_subscription: {},
} satisfies FeatureFlags;

export const DEFAULT_KAFKA_CONFIG: KafkaConfig = {
  BATCH_SIZE: 20,
  BATCH_TIME_IN_SECS: 10,
  destinations_data: {},
  satellite_list: [],
  KAFKA_EVENTS_PUBLIC_API_KEY_development: '',
  KAFKA_EVENTS_PUBLIC_API_KEY_qa: '',
  KAFKA_EVENTS_PUBLIC_API_KEY_production: '',
};

const ENGLISH_CONTACT: ContactSupportDetails = {
  title: 'Contact our customer support at:',
  email: settings.SUPPORT_EMAIL,
  email_display: settings.SUPPORT_EMAIL,
  email_znt: '',
  email_znt_display: '',
  number: '',
  number_display: '',
  time: '',
};

export const CONTACT_SUPPORT_DETAILS: SupportContact = {
  ...ENGLISH_CONTACT,
  en: ENGLISH_CONTACT,
  es: {
    ...ENGLISH_CONTACT,
    title: 'Póngase en contacto con nuestro servicio de atención al cliente en:',
  },
};

/** Settings that are plain values. What the service sends in their place may be of another type. */
export const SCALAR_DEFAULTS = {
  posture_sa_is_stats_enabled: false,
  /** After so many failed rounds of loading media the cache is emptied; 0 never empties it. */
  playlist_assets_clear_mechanism: 6,
  playlists_assets_load_cutoff_sec: 10,
  // The four periods have no effect: the phone keeps its totals of all hours, days, weeks and months.
  posture_purge_hourly_days: 1,
  posture_purge_daily_days: 21,
  posture_purge_weekly_days: 35,
  posture_purge_monthly_days: 180,
  chart_baseline_calculation_seconds: 3600,
  is_stand_sit_feature_active: false,
};

/** Settings that the service sends as JSON. */
export interface JsonSettings {
  support_articles_list: SupportArticle[];
  support_contact: SupportContact;
  features: Partial<FeatureFlags>;
  kafkaConfig: Partial<KafkaConfig>;
}

export const JSON_DEFAULTS: JsonSettings = {
  support_articles_list: [],
  support_contact: CONTACT_SUPPORT_DETAILS,
  features: DEFAULT_FEATURE_FLAGS,
  kafkaConfig: DEFAULT_KAFKA_CONFIG,
};

export const REMOTE_CONFIG_DEFAULTS = {...SCALAR_DEFAULTS, ...JSON_DEFAULTS};

import {
  array,
  boolean,
  fallback,
  type GenericSchema,
  integer,
  minValue,
  number,
  object,
  optional,
  pipe,
  record,
  safeParse,
  string,
  unknown,
} from 'valibot';
import {tryParseJSON} from '@/utils/masking';
import {listOf, orMissing} from '@/utils/shapes';
import type {JsonSettings} from './remoteConfigDefaults';

const text = fallback(optional(string(), ''), '');

const contact = {
  title: text,
  email: text,
  email_display: text,
  email_znt: text,
  email_znt_display: text,
  number: text,
  number_display: text,
  time: text,
};

const destinationRules = array(object({field: string(), type: string(), value: unknown()}));

const schemas: {[Key in keyof JsonSettings]: GenericSchema<unknown, JsonSettings[Key]>} = {
  support_articles_list: listOf(
    object({
      title: optional(string()),
      icon: string(),
      submenu: optional(array(object({title: string(), url: string()}))),
    }),
  ),
  support_contact: object({
    ...contact,
    en: orMissing(object(contact)),
    es: orMissing(object(contact)),
  }),
  features: object({
    PSTTabs: orMissing(
      object({
        sequence: orMissing(listOf(string())),
        sequence_standapp: orMissing(listOf(string())),
      }),
    ),
    homePageDiscoverBanner: orMissing(boolean()),
    deviceConfig: orMissing(
      object({
        isVibrationPatternChangeEnabled: orMissing(boolean()),
        isRangeChangeEnabled: orMissing(boolean()),
      }),
    ),
    showVibrationsCount: orMissing(boolean()),
    uxcamEnabled: orMissing(boolean()),
    isLanguageSwitchEnabled: orMissing(boolean()),
    BREVIK_DEMO_OVERVIEW: orMissing(boolean()),
    analytics: orMissing(
      object({
        is_segment_enabled: orMissing(boolean()),
        is_kafka_analytics_enabled: orMissing(boolean()),
        is_braze_enabled: orMissing(boolean()),
      }),
    ),
    allowed_braze_events: orMissing(listOf(string())),
    sentry_dsn: orMissing(string()),
    manage_subscription: orMissing(
      record(
        string(),
        orMissing(
          object({
            url: orMissing(string()),
            popup_content: orMissing(
              record(
                string(),
                orMissing(object({title: orMissing(string()), description: orMissing(string())})),
              ),
            ),
          }),
        ),
      ),
    ),
  }),
  // Refused as a whole: half of the rules would let events through to the wrong destinations.
  kafkaConfig: object({
    BATCH_SIZE: optional(pipe(number(), integer(), minValue(1))),
    BATCH_TIME_IN_SECS: optional(pipe(number(), minValue(1))),
    destinations_data: optional(
      record(
        string(),
        object({
          whitelist: optional(destinationRules),
          blacklist: optional(
            array(object({conditionType: string(), configuration: destinationRules})),
          ),
        }),
      ),
    ),
    satellite_list: optional(array(string())),
    KAFKA_EVENTS_PUBLIC_API_KEY_development: optional(string()),
    KAFKA_EVENTS_PUBLIC_API_KEY_qa: optional(string()),
    KAFKA_EVENTS_PUBLIC_API_KEY_production: optional(string()),
  }),
};

export const isRecordKey = (key: string): key is keyof JsonSettings => Object.hasOwn(schemas, key);

/** The value of a setting that is fetched as JSON text; undefined when it has the wrong shape. */
export function parseRecord(key: keyof JsonSettings, json: string): unknown {
  const {success, output} = safeParse(schemas[key], tryParseJSON(json));
  return success ? output : undefined;
}

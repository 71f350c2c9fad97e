import {
  array,
  boolean,
  fallback,
  type GenericSchema,
  integer,
  is,
  minValue,
  number,
  object,
  optional,
  pipe,
  record,
  safeParse,
  string,
  transform,
  unknown,
} from 'valibot';
import {tryParseJSON} from '@/utils/masking';
import type {JsonSettings} from './remoteConfigDefaults';

/** A member of the wrong type counts as missing, so that it takes none of the others with it. */
const member = <Schema extends GenericSchema>(schema: Schema) =>
  fallback(optional(schema), undefined);

/** Leaves out items of the wrong shape. */
const listOf = <Item>(schema: GenericSchema<unknown, Item>) =>
  pipe(
    array(unknown()),
    transform(items => items.filter((item): item is Item => is(schema, item))),
  );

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
    en: member(object(contact)),
    es: member(object(contact)),
  }),
  features: object({
    PSTTabs: member(
      object({sequence: member(listOf(string())), sequence_standapp: member(listOf(string()))}),
    ),
    homePageDiscoverBanner: member(boolean()),
    deviceConfig: member(
      object({
        isVibrationPatternChangeEnabled: member(boolean()),
        isRangeChangeEnabled: member(boolean()),
      }),
    ),
    showVibrationsCount: member(boolean()),
    uxcamEnabled: member(boolean()),
    isLanguageSwitchEnabled: member(boolean()),
    BREVIK_DEMO_OVERVIEW: member(boolean()),
    analytics: member(
      object({
        is_segment_enabled: member(boolean()),
        is_kafka_analytics_enabled: member(boolean()),
        is_braze_enabled: member(boolean()),
      }),
    ),
    allowed_braze_events: member(listOf(string())),
    sentry_dsn: member(string()),
    manage_subscription: member(
      record(
        string(),
        member(
          object({
            url: member(string()),
            popup_content: member(
              record(
                string(),
                member(object({title: member(string()), description: member(string())})),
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

import {looseObject, number, object, pipe, record, string, transform, union} from 'valibot';
import {asDayId} from '@/utils/dateUtils';

/** The posture totals that the brand's former app kept, by time scale: lists or keyed records. */
export interface LegacyResolutionRecords {
  hourlyRecords: object;
  dailyRecords: object;
  weeklyRecords: object;
  monthlyRecords: object;
}

/** Some of its numbers are texts. */
const wholeNumber = pipe(
  union([number(), string()]),
  transform(value => Math.round(Number(value))),
);
const dayId = pipe(wholeNumber, transform(asDayId));

/** It did not count vibrations. */
const totals = <Period extends Record<string, typeof wholeNumber | typeof dayId>>(period: Period) =>
  pipe(
    object({...period, upTimeInSec: wholeNumber, slouchTimeInSec: wholeNumber}),
    transform(values => ({...values, vibrationCounter: 0})),
  );

export const LegacyDay = totals({dayId});
export const LegacyWeek = totals({weekId: wholeNumber, year: wholeNumber});
export const LegacyMonth = totals({monthId: wholeNumber, year: wholeNumber});
export const LegacyHours = object({
  dayId,
  intervals: record(string(), pipe(looseObject({}), transform(JSON.stringify))),
});

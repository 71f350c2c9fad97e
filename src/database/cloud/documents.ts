import {
  boolean,
  fallback,
  type InferOutput,
  nullable,
  number,
  object,
  optional,
  parse,
  pipe,
  record,
  string,
  transform,
  unknown,
} from 'valibot';
import {firestore} from '@/platform/firestore';
import {session} from '@/services/session';
import {asDayId} from '@/utils/dateUtils';
import {orMissing} from '@/utils/shapes';
import {withTimeout} from '@/utils/withTimeout';
import {readHour, totalsShape} from '../resolutions/hourShape';

/** ms */
const ANSWER_TIMEOUT = 15_000;

export const getPath = (userId: string, collection: string) => `users/${userId}/${collection}`;
export const getUserConfigsPath = (userId: string) => `${getPath(userId, 'user_configs')}/current`;

/** Rejects once the person has signed out, so no step follows. */
export const ask = <Answer>(request: Promise<Answer>, timeout = ANSWER_TIMEOUT): Promise<Answer> =>
  session.keep(withTimeout(request, timeout, 'The cloud'));

/** `LastSyncedAt` and `LastPushes` hold times in ms as text. One that can't be read counts as 0. */
export const readStamp = (stamp: string | undefined): number =>
  Number.parseInt(stamp ?? '', 10) || 0;

// What documents hold. They may have more fields; what can't be read counts as missing.

const dayId = pipe(number(), transform(asDayId));
export const HourlyDocument = object({
  dayId,
  intervals: pipe(
    record(string(), unknown()),
    transform(hours =>
      Object.fromEntries(
        Object.entries(hours).flatMap(([hour, value]) => {
          const data = readHour(value);
          return data ? [[hour, typeof value === 'string' ? value : JSON.stringify(data)]] : [];
        }),
      ),
    ),
  ),
});
export const DailyDocument = object({dayId, ...totalsShape});
export const WeeklyDocument = object({weekId: number(), year: number(), ...totalsShape});
export const MonthlyDocument = object({monthId: number(), year: number(), ...totalsShape});
export const GoalDocument = object({dayId, goal: pipe(number(), transform(Math.round))});
export const ConfigurationDocument = object({
  name: string(),
  value: string(),
  date_added: optional(unknown()),
  date_updated: optional(unknown()),
});
const UserConfigsDocument = object({
  PostureGoalTraining: orMissing(
    object({
      goalInMin: orMissing(number()),
      upTimeInSec: orMissing(number()),
      slouchTimeInSec: orMissing(number()),
      vibEnableInSec: orMissing(number()),
      timeStampGoal: orMissing(string()),
      timeStampUptime: orMissing(nullable(string())),
      firstDailyGoalAchieved: orMissing(boolean()),
    }),
  ),
  LastSyncedAt: orMissing(string()),
  LastPurgedAt: orMissing(string()),
  /** The stamp of each phone's latest push. */
  LastPushes: fallback(record(string(), string()), {}),
});
export type CloudConfigs = InferOutput<typeof UserConfigsDocument>;

export async function readCloudConfigs(userId: string): Promise<CloudConfigs | undefined> {
  const fields = await ask(firestore.read(getUserConfigsPath(userId)));
  return fields && parse(UserConfigsDocument, fields);
}

export async function readMigrationFlag(userId: string): Promise<boolean> {
  const flags = await ask(firestore.read(`migrations/${userId}`));
  return flags?.realmToFirestoreMigrationCompleted === true;
}

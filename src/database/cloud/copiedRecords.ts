import {type GenericSchema, parse} from 'valibot';
import {type CloudFields, type CloudWrite, firestore} from '@/platform/firestore';
import {listOf} from '@/utils/shapes';
import type {Stores} from '../DatabaseFile';
import {type CopiedTable, getKeys, nameRecord} from './CloudChanges';
import {
  ask,
  ConfigurationDocument,
  DailyDocument,
  GoalDocument,
  getPath,
  HourlyDocument,
  MonthlyDocument,
  readCloudConfigs,
  WeeklyDocument,
} from './documents';

/** ms; a collection can hold years. */
const COLLECTION_TIMEOUT = 60_000;

/** One kind of record that has a copy in the cloud. */
interface CopiedRecords {
  /** As the log names them. */
  title: string;
  /** Those of the phone's own that `CloudChanges` gave these names, as the cloud is to have them. */
  read(stores: Stores, names: readonly string[], userId: string): CloudWrite[];
  /** Fetches the cloud's. What comes back puts them in place of the phone's own. */
  fetch(userId: string): Promise<(stores: Stores) => void>;
}

interface Collection<Document extends object, Row extends object> {
  collection: string;
  shape: GenericSchema<unknown, Document>;
  table: CopiedTable;
  read(stores: Stores, keys: readonly string[]): Row[];
  getKey(record: Document | Row): string | number;
  /** The document's name, where it is not the key. */
  getId?(record: Row): string | number;
  replace(stores: Stores, documents: Document[]): void;
}

const toFields = (record: object): CloudFields => ({...record});

const copy = <Document extends object, Row extends object>({
  collection,
  shape,
  table,
  read,
  getKey,
  getId = getKey,
  replace,
}: Collection<Document, Row>): CopiedRecords => ({
  title: collection.replace('_', ' '),
  read: (stores, names, userId) =>
    read(stores, getKeys(table, names)).map(record => ({
      path: `${getPath(userId, collection)}/${getId(record)}`,
      fields: toFields(record),
    })),
  fetch: async userId => {
    const answer = await ask(firestore.readAll(getPath(userId, collection)), COLLECTION_TIMEOUT);
    const documents = parse(listOf(shape), answer);
    return stores => {
      replace(stores, documents);
      stores.cloudChanges.forget(documents.map(record => nameRecord(table, getKey(record))));
    };
  },
});

const withYear = (id: number, year: number) => `${id}_${year || new Date().getFullYear()}`;

export const COPIED_RECORDS: readonly CopiedRecords[] = [
  copy({
    collection: 'hourly_resolutions',
    shape: HourlyDocument,
    table: 'HourlyResolution',
    read: ({resolutions}, days) => resolutions.hourlyResolution.getHours(days),
    getKey: ({dayId}) => dayId,
    replace: ({resolutions}, days) => resolutions.syncHours(days),
  }),
  copy({
    collection: 'daily_resolutions',
    shape: DailyDocument,
    table: 'DailyResolution',
    read: ({resolutions}, days) => resolutions.dailyResolution.getAllData(days),
    getKey: ({dayId}) => dayId,
    replace: ({resolutions}, days) => resolutions.syncDaily(days),
  }),
  copy({
    collection: 'weekly_resolutions',
    shape: WeeklyDocument,
    table: 'WeeklyResolution',
    read: ({resolutions}, weeks) => resolutions.weeklyResolution.get(weeks),
    getKey: ({weekId}) => weekId,
    getId: ({weekId, year}) => withYear(weekId, year),
    replace: ({resolutions}, weeks) => resolutions.syncWeekly(weeks),
  }),
  copy({
    collection: 'monthly_resolutions',
    shape: MonthlyDocument,
    table: 'MonthlyResolution',
    read: ({resolutions}, months) => resolutions.monthlyResolution.get(months),
    getKey: ({monthId}) => monthId,
    getId: ({monthId, year}) => withYear(monthId, year),
    replace: ({resolutions}, months) => resolutions.syncMonthly(months),
  }),
  {
    title: 'user configs',
    // They go with the stamp of each push.
    read: () => [],
    fetch: async userId => {
      const {LastSyncedAt: _, ...configs} = (await readCloudConfigs(userId)) ?? {};
      return ({userConfigs}) => userConfigs.fetchRemote(configs);
    },
  },
  copy({
    collection: 'configurations',
    shape: ConfigurationDocument,
    table: 'Configurations',
    read: ({configurations}, names) => configurations.getAllData(names),
    getKey: ({name}) => name,
    // No document can be without a name.
    getId: ({name}) => name || 'config_0',
    replace: ({configurations}, documents) => configurations.fetchRemote(documents),
  }),
  copy({
    collection: 'goals',
    shape: GoalDocument,
    table: 'Goals',
    read: ({goals}, days) => goals.getAll(days),
    getKey: ({dayId}) => dayId,
    replace: ({goals}, documents) => goals.fetchRemote(documents),
  }),
];

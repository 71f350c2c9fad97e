import {
  array,
  fallback,
  type GenericSchema,
  looseObject,
  nullish,
  number,
  record,
  safeParse,
  string,
} from 'valibot';
import {USER_STORAGE_KEY} from '@/constants/storageKeys';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import type {UserRecord} from './UserRecord';

const orMissing = <Value>(shape: GenericSchema<unknown, Value>) =>
  fallback(nullish(shape), undefined);

const text = orMissing(string());
const bytes = array(number());

/**
 * The fields that pages and services take apart. A value of another type counts as missing, so that
 * neither the server nor an earlier run can leave a record that fails at every start.
 */
export const userRecordShape = looseObject({
  email: text,
  emailVisible: text,
  firstName: text,
  lastName: text,
  phone: text,
  gender: text,
  dtBd: text,
  features: orMissing(array(string())),
  pairedDevices: orMissing(array(record(string(), looseObject({name: string()})))),
  postureSettings: orMissing(
    looseObject({generalSettings: bytes, freestyleSettings: bytes, vibrationState: bytes}),
  ),
  postureGoalTraining: orMissing(looseObject({})),
});

/** By program code. A program whose details can't be read still counts. */
export const subscriptionsShape = orMissing(record(string(), orMissing(looseObject({}))));

/** What the phone has stored of the user. */
export async function readStoredUser(): Promise<UserRecord | null> {
  const {success, output} = safeParse(userRecordShape, await AsyncStorage.get(USER_STORAGE_KEY));
  return success ? output : null;
}

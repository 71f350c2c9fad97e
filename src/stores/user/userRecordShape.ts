import {
  array,
  type GenericSchema,
  looseObject,
  nullable,
  number,
  record,
  safeParse,
  string,
} from 'valibot';
import {USER_STORAGE_KEY} from '@/constants/storageKeys';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {orMissing} from '@/utils/shapes';
import type {UserRecord} from './UserRecord';

const field = <Value>(shape: GenericSchema<unknown, Value>) => orMissing(nullable(shape));

const text = field(string());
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
  features: field(array(string())),
  pairedDevices: field(array(record(string(), looseObject({name: string()})))),
  postureSettings: field(
    looseObject({generalSettings: bytes, freestyleSettings: bytes, vibrationState: bytes}),
  ),
  postureGoalTraining: field(looseObject({})),
});

/** By program code. A program whose details can't be read still counts. */
export const subscriptionsShape = field(record(string(), field(looseObject({}))));

/** What the phone has stored of the user. */
export async function readStoredUser(key = USER_STORAGE_KEY): Promise<UserRecord | null> {
  const {success, output} = safeParse(userRecordShape, await AsyncStorage.get(key));
  return success ? output : null;
}

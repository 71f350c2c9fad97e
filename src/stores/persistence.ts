import {compareShallow, reaction, runInAction} from 'mobx';
import {type GenericSchema, safeParse} from 'valibot';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {NewestOnly} from '@/utils/NewestOnly';

/** Stores some fields as one record, again after each change. Returns what ends it. */
export function storeChanges<Store extends object>(
  store: Store,
  name: string,
  fields: readonly (keyof Store)[],
): () => void {
  const record = new NewestOnly<unknown[]>(async values => {
    const entries = fields.map((field, index) => [field, values[index]]);
    try {
      await AsyncStorage.set(name, Object.fromEntries(entries));
    } catch (error) {
      console.warn(`${name} is kept in memory only: ${getErrorMessage(error)}`);
    }
  });
  return reaction(
    () => fields.map(field => store[field]),
    values => void record.run(values),
    {equals: compareShallow},
  );
}

/**
 * Takes up the values of the last run, except for fields that were set while the phone looked. A record
 * of another shape counts as missing.
 */
export async function restore<Store extends object, Field extends keyof Store>(
  store: Store,
  name: string,
  fields: readonly Field[],
  shape: GenericSchema<unknown, Partial<Pick<Store, Field>>>,
): Promise<void> {
  const atStart = fields.map(field => store[field]);
  const {success, output} = safeParse(shape, await AsyncStorage.get(name).catch(() => null));
  if (!success) {
    return;
  }
  const restored = fields.filter(
    (field, index) => field in output && store[field] === atStart[index],
  );
  runInAction(() => {
    Object.assign(store, Object.fromEntries(restored.map(field => [field, output[field]])));
  });
}

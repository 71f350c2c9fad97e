import {compareShallow, reaction, runInAction} from 'mobx';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {NewestOnly} from '@/utils/NewestOnly';
import {isPlainObject} from '@/utils/objects';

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

/** Takes up the values of the last run, except for fields that were set while the phone looked. */
export async function restore<Store extends object>(
  store: Store,
  name: string,
  fields: readonly (keyof Store)[],
): Promise<void> {
  const atStart = fields.map(field => store[field]);
  const stored = await AsyncStorage.get(name).catch(() => null);
  if (!isPlainObject(stored)) {
    return;
  }
  const restored = fields.filter(
    (field, index) => field in stored && store[field] === atStart[index],
  );
  runInAction(() => {
    Object.assign(store, Object.fromEntries(restored.map(field => [field, stored[String(field)]])));
  });
}

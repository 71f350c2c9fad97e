import {compareShallow, reaction, runInAction} from 'mobx';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {NewestOnly} from '@/utils/NewestOnly';

/**
 * Keeps some fields of a store between runs, as one record under the store's name. Resolves once
 * they have the values of the last run, except those that were set while the phone was looking.
 */
export async function persist<Store extends object>(
  store: Store,
  name: string,
  fields: readonly (keyof Store)[],
): Promise<void> {
  const read = () => fields.map(field => store[field]);
  const atStart = read();
  const record = new NewestOnly<unknown[]>(async values => {
    const entries = fields.map((field, index) => [field, values[index]]);
    try {
      await AsyncStorage.set(name, Object.fromEntries(entries));
    } catch (error) {
      console.warn(`${name} is kept in memory only:`, error);
    }
  });
  reaction(read, values => void record.run(values), {equals: compareShallow});

  const stored = await AsyncStorage.get<Partial<Store>>(name).catch(() => null);
  const restored = fields.filter(
    (field, index) => stored && field in stored && store[field] === atStart[index],
  );
  runInAction(() => {
    for (const field of restored) {
      Object.assign(store, {[field]: stored?.[field]});
    }
  });
}

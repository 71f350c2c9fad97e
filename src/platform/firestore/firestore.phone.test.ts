import {installNativeModules} from '@simulator/testing/nativeModules';
import {DeviceEventEmitter, NativeModules} from 'react-native';

const USER = 'users/7/user_configs/current';

const settings = jest.fn(async () => null);
const clearPersistence = jest.fn(async () => null);

/** The native half of a transaction: it asks for the writes, takes them and reports the end. */
function installTransactions(document: object) {
  const written: object[] = [];
  const tell = (listenerId: number, type: string) =>
    DeviceEventEmitter.emit('rnfb_firestore_transaction_event', {
      appName: '[DEFAULT]',
      databaseId: '(default)',
      listenerId,
      body: {type},
    });
  const transactions = {
    transactionBegin: (_app: string, _database: string, id: number) =>
      void setTimeout(() => tell(id, 'update')),
    transactionGetDocument: async () => ({
      path: USER,
      exists: true,
      data: document,
      metadata: [false, false],
    }),
    transactionApplyBuffer: (_app: string, _database: string, id: number, writes: object[]) => {
      written.push(...writes);
      tell(id, 'complete');
    },
    transactionDispose: () => {},
  };
  Object.assign(NativeModules, {
    NativeRNFBTurboFirestore: {settings, clearPersistence},
    NativeRNFBTurboFirestoreCollection: {},
    NativeRNFBTurboFirestoreDocument: {},
    NativeRNFBTurboFirestoreTransaction: transactions,
  });
  return written;
}

test('writes go together, and only on the state that the phone knows', async () => {
  installNativeModules({hasFirebase: true, settings: {}});
  // A text as the library hands it over: its type, then its value.
  const written = installTransactions({LastSyncedAt: [8, '5']});
  const {firestore} = await import('./index');
  const writes = [{path: 'users/7/goals/1', fields: {goal: 60}}];
  await firestore.merge(writes, {path: USER, fields: {LastSyncedAt: '5'}});
  expect(written).toEqual([
    expect.objectContaining({type: 'SET', path: 'users/7/goals/1', options: {merge: true}}),
  ]);
  const late = firestore.merge(writes, {path: USER, fields: {LastSyncedAt: '4'}});
  await expect(late).rejects.toThrow('has changed');
  expect(written).toHaveLength(1);
  // The phone keeps no copy of the documents, nor the one of earlier versions of the app.
  expect(settings.mock.calls.flat()).toContainEqual({persistence: false});
  expect(clearPersistence).toHaveBeenCalledTimes(1);
});

import type {Firestore as Connection} from '@react-native-firebase/firestore';
import {sleep} from '@/utils/sleep';
import {loadModule} from '../moduleLoading';
import {type Firestore, hasFields} from './types';

export {type CloudFields, type CloudWrite, MAX_BATCH_SIZE} from './types';

/** ms; the library doesn't say when it has taken a setting. */
const SETTING_DELAY = 50;

/** Nothing needs it before somebody has signed in. */
const importLibrary = () => import('@react-native-firebase/firestore');
const load = () => loadModule(importLibrary);

let connecting: Promise<Connection> | undefined;

/** The documents hold health data, and nothing reads the copy that the library would keep of them. */
async function connect(): Promise<Connection> {
  const {clearIndexedDbPersistence, initializeFirestore} = await load();
  const {getApp} = await import('@react-native-firebase/app');
  const connection = initializeFirestore(getApp(), {persistence: false});
  await sleep(SETTING_DELAY);
  // Earlier versions of the app have left one.
  await clearIndexedDbPersistence(connection).catch(error => {
    console.warn("Firestore's own copy is still there:", error);
  });
  return connection;
}

/** The same one for all. */
function getConnection(): Promise<Connection> {
  connecting ??= connect().catch(error => {
    connecting = undefined;
    throw error;
  });
  return connecting;
}

export const firestore: Firestore = {
  read: async path => {
    const [{doc, getDocFromServer}, connection] = await Promise.all([load(), getConnection()]);
    return (await getDocFromServer(doc(connection, path))).data();
  },
  readAll: async path => {
    const [library, connection] = await Promise.all([load(), getConnection()]);
    const {collection, documentId, getDocsFromServer, orderBy, query} = library;
    const documents = query(collection(connection, path), orderBy(documentId()));
    return (await getDocsFromServer(documents)).docs.map(document => document.data());
  },
  merge: async (writes, basis) => {
    const [library, connection] = await Promise.all([load(), getConnection()]);
    const {doc, runTransaction, serverTimestamp} = library;
    await runTransaction(connection, async transaction => {
      const document = await transaction.get(doc(connection, basis.path));
      if (!hasFields(document.data(), basis.fields)) {
        throw new Error(`${basis.path} has changed`);
      }
      for (const {path, fields} of writes) {
        const values = {...fields, timestamp: serverTimestamp()};
        transaction.set(doc(connection, path), values, {merge: true});
      }
    });
  },
};

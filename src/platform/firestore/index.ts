import {type Firestore, hasFields} from './types';

export {type CloudFields, type CloudWrite, MAX_BATCH_SIZE} from './types';

/** Nothing needs it before somebody has signed in. */
const load = () => import('@react-native-firebase/firestore');

export const firestore: Firestore = {
  read: async path => {
    const {doc, getDocFromServer, getFirestore} = await load();
    return (await getDocFromServer(doc(getFirestore(), path))).data();
  },
  readAll: async path => {
    const {collection, documentId, getDocsFromServer, getFirestore, orderBy, query} = await load();
    const documents = query(collection(getFirestore(), path), orderBy(documentId()));
    return (await getDocsFromServer(documents)).docs.map(document => document.data());
  },
  merge: async (writes, basis) => {
    const {doc, getFirestore, runTransaction, serverTimestamp} = await load();
    const database = getFirestore();
    await runTransaction(database, async transaction => {
      const document = await transaction.get(doc(database, basis.path));
      if (!hasFields(document.data(), basis.fields)) {
        throw new Error(`${basis.path} has changed`);
      }
      for (const {path, fields} of writes) {
        const values = {...fields, timestamp: serverTimestamp()};
        transaction.set(doc(database, path), values, {merge: true});
      }
    });
  },
};

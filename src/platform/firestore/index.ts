import type {Firestore} from './types';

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
  merge: async writes => {
    const {doc, getFirestore, serverTimestamp, writeBatch} = await load();
    const database = getFirestore();
    const batch = writeBatch(database);
    for (const {path, fields} of writes) {
      batch.set(doc(database, path), {...fields, timestamp: serverTimestamp()}, {merge: true});
    }
    await batch.commit();
  },
};

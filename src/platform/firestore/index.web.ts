import axios from 'axios';
import {firebaseAuth} from '@/platform/firebaseAuth';
import {settings} from '@/platform/settings';
import {mapValues} from '@/utils/mapValues';
import type {CloudFields, CloudWrite, Firestore} from './types';

export {type CloudFields, type CloudWrite, MAX_BATCH_SIZE} from './types';

/** The simulated world's service behaves as the real one does, its access rules included. */
const ask = async <Answer>(request: {
  path?: string;
  list?: string;
  writes?: readonly CloudWrite[];
  basis?: CloudWrite;
}) => {
  const user = firebaseAuth.currentUser?.uid;
  const {data} = await axios.post<Answer>(`${settings.SIMULATOR_URL}/firestore`, request, {
    headers: user ? {'X-Firebase-User': user} : {},
  });
  return data;
};

const MOMENT = /^\d{4}-\d\d-\d\dT[\d:.]+Z$/;

const readFields = (fields: CloudFields): CloudFields =>
  mapValues(fields, value =>
    typeof value === 'string' && MOMENT.test(value) ? {toDate: () => new Date(value)} : value,
  );

export const firestore: Firestore = {
  read: async path => {
    const {document} = await ask<{document?: CloudFields}>({path});
    return document && readFields(document);
  },
  readAll: async path => {
    const {documents} = await ask<{documents: CloudFields[]}>({list: path});
    return documents.map(readFields);
  },
  merge: async (writes, basis) => {
    for (const {path, fields} of writes) {
      if (Object.values(fields).includes(undefined)) {
        throw new Error(`Unsupported field value: undefined (found in document ${path})`);
      }
    }
    await ask({writes, basis});
  },
};

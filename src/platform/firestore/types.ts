/** Dates come back as objects that `toDate` turns into them. */
export type CloudFields = Record<string, unknown>;

export interface CloudWrite {
  /** For example "users/7/goals/1767225600000". */
  path: string;
  fields: CloudFields;
}

/** Most writes that one batch can hold. */
export const MAX_BATCH_SIZE = 500;

/** Whether the document has these values; an empty one is the same as none. */
export const hasFields = (document: CloudFields | undefined, fields: CloudFields): boolean =>
  Object.entries(fields).every(([name, value]) => (document?.[name] || null) === (value || null));

/** The documents that the app keeps in the cloud. */
export interface Firestore {
  // Both ask the server and fail without it: what the phone remembers may be out of date.
  read(path: string): Promise<CloudFields | undefined>;
  /** All documents of a collection, in the text order of their ids. */
  readAll(path: string): Promise<CloudFields[]>;
  /**
   * Writes all or nothing, and nothing when the fields in `basis` have other values by now (null
   * stands for a missing one). Fields that are not named keep their values, and `timestamp` becomes
   * the server's time. Fails offline: a write that waited for the network would come too late.
   */
  merge(writes: readonly CloudWrite[], basis: CloudWrite): Promise<void>;
}

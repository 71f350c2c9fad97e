import {hasFields} from '../../src/platform/firestore/types.ts';
import {type Call, type Fields, isFields, Refusal, toFields, toList} from './http.ts';

const MAX_BATCH_SIZE = 500;

/** Maps grow together; every other value takes the place of the old one. */
const merge = (old: unknown, fields: Fields): Fields => {
  const merged = {...toFields(old)};
  for (const [name, value] of Object.entries(fields)) {
    merged[name] = isFields(value) ? merge(merged[name], value) : value;
  }
  return merged;
};

/** The documents that phones keep in the cloud. Each person reaches their own only. */
export class CloudDocuments {
  readonly documents = new Map<string, Fields>();
  private readonly histories = new Map<string, () => Record<string, Fields>>();

  /** Makes a person's documents, by path, when they are first asked for. */
  fillLater(userId: string, create: () => Record<string, Fields>): void {
    this.histories.set(userId, create);
  }

  /** For an account that is gone. */
  forget(userId: string): void {
    this.histories.delete(userId);
    for (const path of this.documents.keys()) {
      if (isOwn(path, userId)) {
        this.documents.delete(path);
      }
    }
  }

  /** What the service answers to a phone. */
  answer({body, headers}: Call): Fields {
    const {path, list, writes, basis} = toFields(body);
    const user = String(headers['x-firebase-user'] ?? '');
    for (const [name, document] of Object.entries(this.histories.get(user)?.() ?? {})) {
      this.documents.set(name, document);
    }
    this.histories.delete(user);
    if (typeof path === 'string') {
      checkAccess(path, user);
      return {document: this.documents.get(path)};
    }
    if (typeof list === 'string') {
      checkAccess(`${list}/`, user);
      return {documents: this.list(list)};
    }
    const {path: basisPath, fields: expected} = toFields(basis);
    if (!hasFields(this.documents.get(String(basisPath)), toFields(expected))) {
      throw new Refusal(409, `aborted: ${basisPath} has changed`);
    }
    this.write(toList(writes).map(toFields), user);
    return {};
  }

  /** In the text order of their ids. */
  private list(collection: string): Fields[] {
    return [...this.documents]
      .filter(([path]) => path.replace(/\/[^/]*$/, '') === collection)
      .sort(([a], [b]) => (a < b ? -1 : 1))
      .map(([, document]) => document);
  }

  private write(writes: readonly Fields[], user: string): void {
    if (writes.length > MAX_BATCH_SIZE) {
      throw new Refusal(400, `A batch holds ${MAX_BATCH_SIZE} writes at most`);
    }
    for (const {path} of writes) {
      checkAccess(String(path), user);
    }
    const timestamp = new Date().toISOString();
    for (const {path, fields} of writes) {
      const document = merge(this.documents.get(String(path)), toFields(fields));
      this.documents.set(String(path), {...document, timestamp});
    }
  }
}

const isOwn = (path: string, user: string): boolean =>
  path.startsWith(`users/${user}/`) || path === `migrations/${user}`;

function checkAccess(path: string, user: string): void {
  if (!user || !isOwn(path, user)) {
    throw new Refusal(403, `permission-denied: ${path} does not belong to "${user}"`);
  }
}

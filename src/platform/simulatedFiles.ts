import {simulatedPhone} from './simulatedPhone';

const area = `/files/phone-${simulatedPhone.id}/${simulatedPhone.brand}`;

const inBrowser = typeof caches !== 'undefined';
const openStore = () => caches.open(area);
const memory = new Map<string, Uint8Array<ArrayBuffer>>();
simulatedPhone.onReset(() => memory.clear());

/** The files of the app on the simulated phone. They outlive a reload in the browser, not a test run. */
export const simulatedFiles = {
  async read(path: string): Promise<Uint8Array<ArrayBuffer>> {
    const stored = inBrowser
      ? await (await openStore()).match(area + path).then(found => found?.arrayBuffer())
      : memory.get(path);
    if (!stored) {
      throw new Error(`No such file: ${path}`);
    }
    return new Uint8Array(stored);
  },

  async write(path: string, content: Uint8Array<ArrayBuffer>): Promise<void> {
    if (inBrowser) {
      await (await openStore()).put(area + path, new Response(content));
    } else {
      memory.set(path, content);
    }
  },

  async remove(path: string): Promise<void> {
    if (inBrowser) {
      await (await openStore()).delete(area + path);
    } else {
      memory.delete(path);
    }
  },

  async listPaths(): Promise<string[]> {
    if (!inBrowser) {
      return [...memory.keys()];
    }
    const entries = await (await openStore()).keys();
    return entries.map(({url}) => new URL(url).pathname.slice(area.length));
  },
};

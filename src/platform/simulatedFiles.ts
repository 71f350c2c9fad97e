import {simulatedPhone} from './simulatedPhone';

const area = `/files/phone-${simulatedPhone.id}/${simulatedPhone.brand}`;

const inBrowser = typeof caches !== 'undefined';
const openStore = () => caches.open(area);
/** All that tests have; in the browser, what has been read or written since the page was loaded. */
const memory = new Map<string, Uint8Array<ArrayBuffer>>();
simulatedPhone.onReset(() => memory.clear());

/** The files of the app on the simulated phone. They outlive a reload in the browser, not a test run. */
export const simulatedFiles = {
  async read(path: string): Promise<Uint8Array<ArrayBuffer>> {
    const stored = inBrowser && (await (await openStore()).match(area + path));
    if (stored) {
      memory.set(path, new Uint8Array(await stored.arrayBuffer()));
    }
    return simulatedFiles.readAtOnce(path);
  },

  /** In the browser only for what has been read or written before. */
  readAtOnce(path: string): Uint8Array<ArrayBuffer> {
    const content = memory.get(path);
    if (!content) {
      throw new Error(`No such file: ${path}`);
    }
    return new Uint8Array(content);
  },

  async write(path: string, content: Uint8Array<ArrayBuffer>): Promise<void> {
    if (simulatedPhone.switches.isDiskFull) {
      throw new Error('No space left on device');
    }
    await simulatedFiles.save(path, content);
  },

  /** Also on a full disk, for databases: they refuse by themselves what needs more room. */
  async save(path: string, content: Uint8Array<ArrayBuffer>): Promise<void> {
    if (inBrowser) {
      await (await openStore()).put(area + path, new Response(content));
    }
    memory.set(path, content);
  },

  async remove(path: string): Promise<void> {
    if (inBrowser) {
      await (await openStore()).delete(area + path);
    }
    memory.delete(path);
  },

  async listPaths(): Promise<string[]> {
    if (!inBrowser) {
      return [...memory.keys()];
    }
    const entries = await (await openStore()).keys();
    return entries.map(({url}) => new URL(url).pathname.slice(area.length));
  },
};

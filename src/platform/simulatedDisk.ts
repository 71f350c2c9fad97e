import {simulatedPhone} from './simulatedPhone';

/**
 * One area of the storage that the simulated phone gives to the app of one brand. It outlives a
 * reload in the browser, not a test run.
 */
export class SimulatedDisk {
  private readonly memory = new Map<string, string>();
  private readonly prefix: string;

  constructor(area: string) {
    this.prefix = `phone-${simulatedPhone.id}:${simulatedPhone.brand}:${area}:`;
  }

  read(key: string): string | null {
    return this.browserStorage
      ? this.browserStorage.getItem(this.prefix + key)
      : (this.memory.get(key) ?? null);
  }

  write(key: string, value: string): void {
    if (this.browserStorage) {
      this.browserStorage.setItem(this.prefix + key, value);
    } else {
      this.memory.set(key, value);
    }
  }

  remove(...keys: string[]): void {
    for (const key of keys) {
      this.browserStorage?.removeItem(this.prefix + key);
      this.memory.delete(key);
    }
  }

  get keys(): string[] {
    if (!this.browserStorage) {
      return [...this.memory.keys()];
    }
    return Object.keys(this.browserStorage)
      .filter(key => key.startsWith(this.prefix))
      .map(key => key.slice(this.prefix.length));
  }

  private get browserStorage(): Storage | undefined {
    return typeof localStorage === 'undefined' || typeof document === 'undefined'
      ? undefined
      : localStorage;
  }
}

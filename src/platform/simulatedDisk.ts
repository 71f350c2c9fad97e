import {simulatedPhone} from './simulatedPhone';

/** What tests have in place of the browser's storage. */
const memory = new Map<string, string>();
simulatedPhone.onReset(() => memory.clear());

/**
 * One area of the storage that the simulated phone gives to the app of one brand. It outlives a
 * reload in the browser, not a test run.
 */
export class SimulatedDisk {
  private readonly prefix: string;

  /** The phone's own notes find room on a full disk, too. */
  constructor(
    area: string,
    private readonly isOfPhone = false,
  ) {
    this.prefix = `phone-${simulatedPhone.id}:${simulatedPhone.brand}:${area}:`;
  }

  read(key: string): string | null {
    this.requireUnlocked();
    return this.browserStorage
      ? this.browserStorage.getItem(this.prefix + key)
      : (memory.get(this.prefix + key) ?? null);
  }

  write(key: string, value: string): void {
    if (simulatedPhone.switches.isDiskFull && !this.isOfPhone) {
      throw new Error('No space left on device');
    }
    if (this.browserStorage) {
      this.browserStorage.setItem(this.prefix + key, value);
    } else {
      memory.set(this.prefix + key, value);
    }
  }

  remove(...keys: string[]): void {
    for (const key of keys) {
      this.browserStorage?.removeItem(this.prefix + key);
      memory.delete(this.prefix + key);
    }
  }

  get keys(): string[] {
    this.requireUnlocked();
    return (this.browserStorage ? Object.keys(this.browserStorage) : [...memory.keys()])
      .filter(key => key.startsWith(this.prefix))
      .map(key => key.slice(this.prefix.length));
  }

  private requireUnlocked(): void {
    if (!simulatedPhone.switches.isUnlocked && !this.isOfPhone) {
      throw new Error('The phone has to be unlocked first');
    }
  }

  private get browserStorage(): Storage | undefined {
    return typeof localStorage === 'undefined' || typeof document === 'undefined'
      ? undefined
      : localStorage;
  }
}

import type {ReactNode} from 'react';
import {DOUBLE_TAP_DURATION} from '@/constants/animationConstants';
import {Listeners} from '@/utils/Listeners';

/**
 * Overlays that block the whole app, such as the loader, lie over all sheets. Decorations lie below
 * them, and the app can be used meanwhile.
 */
const LEVELS = ['decoration', 'sheet', 'overlay'] as const;
export type SheetLevel = (typeof LEVELS)[number];

export interface SheetEntry {
  id: string;
  level: SheetLevel;
  content: ReactNode;
}

/** What lies above the app, from bottom to top: the later something came up, the higher it lies. */
export class SheetStack {
  entries: readonly SheetEntry[] = [];
  /** The app ignores taps. */
  isAppShielded = false;
  private shieldTimer: ReturnType<typeof setTimeout> | undefined;
  private readonly listeners = new Listeners();
  readonly subscribe = this.listeners.subscribe;

  /** Puts an entry on top of its level, or renews the content of one that is up already. */
  put(entry: SheetEntry): void {
    const isUp = this.entries.some(other => other.id === entry.id);
    const entries = isUp
      ? this.entries.map(other => (other.id === entry.id ? entry : other))
      : [...this.entries, entry];
    this.replace(LEVELS.flatMap(level => entries.filter(other => other.level === level)));
  }

  remove(id: string): void {
    this.replace(this.entries.filter(entry => entry.id !== id));
  }

  readonly getEntries = () => this.entries;

  /** Something keeps the user from the app. */
  readonly coversApp = () => this.entries.some(({level}) => level !== 'decoration');

  /** The second tap of a double tap was meant for what lay above the app. */
  shieldApp(): void {
    clearTimeout(this.shieldTimer);
    this.shieldTimer = setTimeout(() => this.setAppShielded(false), DOUBLE_TAP_DURATION);
    this.setAppShielded(true);
  }

  private setAppShielded(isShielded: boolean): void {
    this.isAppShielded = isShielded;
    this.listeners.tell();
  }

  private replace(entries: SheetEntry[]): void {
    this.entries = entries;
    this.listeners.tell();
  }
}

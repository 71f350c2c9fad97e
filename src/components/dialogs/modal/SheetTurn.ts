import type {ModalQueue} from '@/services/modalQueue/ModalQueueService';
import {Listeners} from '@/utils/Listeners';

/** What the owner of a sheet asks for. */
export interface SheetWish {
  /** The sheet's name in the dialog queue. */
  displayName: string;
  isVisible: boolean;
  withQueue: boolean;
}

/** A sheet that has begun to leave slides out whole, also when it is wanted again meanwhile. */
export type SheetPhase = 'hidden' | 'up' | 'leaving';

const NOTHING: SheetWish = {displayName: '', isVisible: false, withQueue: false};

/** The dialog queue doesn't report that it is empty, so `leaveQueue` tells these sheets. */
const listening = new Set<SheetTurn>();

/**
 * Decides when one sheet is on screen. It weighs what the owner wishes against the dialog queue. A
 * sheet stands in the queue only while it can show or is on screen, so that no name is left behind
 * that holds up the others.
 */
export class SheetTurn {
  phase: SheetPhase = 'hidden';
  private wish = NOTHING;
  private isFocused = false;
  /** A queued sheet took its place. It comes back when the queue is empty. */
  private isDisplaced = false;
  /** The name under which it asked the queue. */
  private queuedName: string | undefined;
  private readonly listeners = new Listeners();
  readonly subscribe = this.listeners.subscribe;

  constructor(private readonly queue: ModalQueue) {}

  /** The page around the sheet comes or goes. A sheet hears the queue only while its page has focus. */
  setFocused(isFocused: boolean): void {
    if (isFocused === this.isFocused) {
      return;
    }
    this.isFocused = isFocused;
    if (isFocused) {
      listening.add(this);
      this.queue.subscribe(this.hear);
      this.ask();
    } else {
      listening.delete(this);
      this.queue.unsubscribe(this.hear);
      this.stopWaiting();
    }
  }

  setWish(wish: SheetWish): void {
    this.wish = wish;
    this.isDisplaced = false;
    if (this.phase === 'up' && !wish.isVisible) {
      this.setPhase('leaving');
    } else if (this.phase === 'hidden') {
      this.stopWaiting();
      this.ask();
      this.listeners.tell();
    }
  }

  /** The sheet has left the screen. */
  slidOut(): void {
    if (this.phase === 'leaving') {
      this.setPhase('hidden');
      this.leaveQueue();
      this.ask();
    }
  }

  /** The sheet is no longer drawn, whatever its phase. */
  end(): void {
    this.wish = NOTHING;
    this.phase = 'hidden';
    // Also those who wait for a sheet that was never up.
    this.listeners.tell();
    this.setFocused(false);
    this.stopWaiting();
  }

  /** Resolves when the sheet has left the screen, at once when it neither shows nor waits. */
  async whenHidden(): Promise<void> {
    if (this.phase === 'hidden' && !this.wish.isVisible) {
      return;
    }
    await new Promise<void>(resolve => {
      const stop = this.subscribe(() => {
        if (this.phase === 'hidden') {
          stop();
          resolve();
        }
      });
    });
  }

  private get isQueued(): boolean {
    // Another sheet of the same name removes both entries when it leaves.
    return this.queuedName !== undefined && this.queue.items.includes(this.queuedName);
  }

  private readonly hear = (head: string): void => {
    const isFirst = head === (this.queuedName ?? this.wish.displayName);
    if (this.phase === 'up' && !isFirst) {
      this.isDisplaced = true;
      this.setPhase('leaving');
    } else if (this.phase === 'hidden' && this.wish.isVisible && isFirst) {
      this.setPhase('up');
    } else {
      this.ask();
    }
  };

  /** Shows a sheet that is wanted, or puts it into the queue. */
  private ask(): void {
    const {displayName, isVisible, withQueue} = this.wish;
    if (!isVisible || this.phase !== 'hidden' || this.isQueued) {
      return;
    }
    if (withQueue) {
      if (this.isFocused) {
        this.queuedName = displayName;
        this.queue.add(displayName);
      }
    } else if (!this.isDisplaced || (this.isFocused && this.queue.first === undefined)) {
      this.setPhase('up');
    }
  }

  private stopWaiting(): void {
    if (this.phase === 'hidden' && this.queuedName !== undefined) {
      this.leaveQueue();
    }
  }

  private leaveQueue(): void {
    const name = this.queuedName ?? this.wish.displayName;
    this.queuedName = undefined;
    this.queue.remove(name);
    if (this.queue.first === undefined) {
      for (const sheet of [...listening]) {
        sheet.ask();
      }
    }
  }

  private setPhase(phase: SheetPhase): void {
    if (phase !== this.phase) {
      this.phase = phase;
      this.listeners.tell();
    }
  }
}

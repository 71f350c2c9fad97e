import type {ModalQueue} from '@/services/modalQueue/ModalQueueService';
import {Listeners} from '@/utils/Listeners';

/** What the owner of a sheet asks for. */
export interface SheetWish {
  /** The sheet's name in the dialog queue. */
  displayName: string;
  isVisible: boolean;
  withQueue: boolean;
}

/** Sheets that lost their place to others although their owners still want them. */
const displaced = new Set<SheetTurn>();

/**
 * Decides whether one sheet is up. It weighs what the owner wishes against the dialog queue, where
 * a sheet keeps its place until it has slid out, so that the next one never overlaps it.
 */
export class SheetTurn {
  isUp = false;
  private wish: SheetWish = {displayName: '', isVisible: false, withQueue: false};
  private isFocused = false;
  private queuedName: string | undefined;
  private readonly listeners = new Listeners();
  readonly subscribe = this.listeners.subscribe;

  constructor(private readonly queue: ModalQueue) {}

  /** The screen around the sheet comes or goes. A sheet hears the queue only while it has focus. */
  setFocused(isFocused: boolean): void {
    if (isFocused === this.isFocused) {
      return;
    }
    this.isFocused = isFocused;
    if (isFocused) {
      this.queue.subscribe(this.hear);
      this.returnIfFree();
    } else {
      this.queue.unsubscribe(this.hear);
    }
  }

  setWish(wish: SheetWish): void {
    const wasUp = this.isUp;
    this.wish = wish;
    if (wish.isVisible) {
      const keepsPlace = wish.withQueue && wish.displayName === this.queuedName;
      if (this.queuedName !== undefined && !keepsPlace) {
        this.leaveQueue();
      }
      this.ask();
      return;
    }
    displaced.delete(this);
    this.setUp(false);
    // A sheet that was up keeps its place until it has slid out.
    if (!wasUp && this.queuedName !== undefined) {
      this.leaveQueue();
    }
  }

  /** The sheet has slid out. Returns false when it is wanted again meanwhile, so that it doesn't count. */
  slidOut(): boolean {
    if (this.isUp) {
      return false;
    }
    const waitsAgain = this.wish.isVisible && this.queuedName !== undefined && !displaced.has(this);
    this.leaveQueue();
    if (waitsAgain) {
      this.ask();
    }
    return true;
  }

  /** The owner has gone. Its name must not hold back the dialogs behind it. */
  end(): void {
    this.setFocused(false);
    displaced.delete(this);
    this.wish = {...this.wish, isVisible: false};
    this.setUp(false);
    if (this.queuedName !== undefined) {
      this.leaveQueue();
    }
  }

  private readonly hear = (head: string): void => {
    const {displayName, isVisible} = this.wish;
    // A queued name also goes when another sheet that shares it leaves.
    if (isVisible && !this.queue.items.includes(displayName)) {
      displaced.add(this);
    }
    this.setUp(isVisible && head === displayName);
  };

  private ask(): void {
    displaced.delete(this);
    if (this.wish.withQueue) {
      this.queuedName = this.wish.displayName;
      this.queue.add(this.queuedName);
    } else {
      this.setUp(true);
    }
  }

  private leaveQueue(): void {
    const name = this.queuedName ?? this.wish.displayName;
    this.queuedName = undefined;
    this.queue.remove(name);
    for (const sheet of [...displaced]) {
      sheet.returnIfFree();
    }
  }

  private returnIfFree(): void {
    if (displaced.has(this) && this.isFocused && this.queue.first === undefined) {
      this.ask();
    }
  }

  private setUp(isUp: boolean): void {
    if (isUp === this.isUp) {
      return;
    }
    this.isUp = isUp;
    this.listeners.tell();
  }
}

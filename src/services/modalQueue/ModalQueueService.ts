export type ModalQueueObserver = (displayName: string) => void;

/**
 * The dialogs that wait to show, first come, first served. It only knows their names: each dialog
 * shows itself when it hears its own name at the head, and leaves the queue once it is hidden.
 */
export class ModalQueue {
  items: string[] = [];
  observers: ModalQueueObserver[] = [];

  get first(): string | undefined {
    return this.items[0];
  }

  add(displayName: string): void {
    this.items.push(displayName);
    this.notify();
  }

  remove(displayName: string): void {
    this.items = this.items.filter(item => item !== displayName);
    this.notify();
  }

  clear(): void {
    this.items = [];
    this.notify();
  }

  // Both replace the list, so that a notification under way keeps walking the one it began with.
  subscribe(observer: ModalQueueObserver): void {
    this.observers = [...this.observers, observer];
  }

  unsubscribe(observer: ModalQueueObserver): void {
    this.observers = this.observers.filter(other => other !== observer);
  }

  private notify(): void {
    const head = this.first;
    if (!head) {
      return;
    }
    for (const observer of this.observers) {
      observer(head);
    }
  }
}

export const ModalQueueService = new ModalQueue();

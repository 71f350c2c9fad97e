import type {MachineMessage} from './messages.ts';

/** Without a delay it is one of React's tasks, which never rest by themselves. */
const isTimer = (message: MachineMessage) => message.kind === 'timer' && message.delay > 0;

/** What the app is to be told, in its order. The phone can hold it back. */
export class Inbox {
  private ready: MachineMessage[] = [];
  private held: MachineMessage[] = [];
  private holds: 'nothing' | 'timers' | 'everything' = 'nothing';

  put(message: MachineMessage): void {
    const isHeld =
      // Those who look at the screen get their answer always.
      message.kind !== 'order' &&
      (this.holds === 'everything' || (this.holds === 'timers' && isTimer(message)));
    (isHeld ? this.held : this.ready).push(message);
  }

  take(): MachineMessage | undefined {
    return this.ready.shift();
  }

  hold(what: 'timers' | 'everything'): void {
    this.holds = what;
  }

  /** Hands over what was held back: iPhones fire overdue timers first, Android last. */
  release(firesTimersFirst: boolean): void {
    const timers = this.held.filter(isTimer);
    const others = this.held.filter(message => !isTimer(message));
    this.held = [];
    this.holds = 'nothing';
    this.ready.push(...(firesTimersFirst ? [...timers, ...others] : [...others, ...timers]));
  }
}

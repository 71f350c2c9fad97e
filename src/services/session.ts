import {runInAction} from 'mobx';
import {Runs} from '@/utils/Runs';
import {sleep} from '@/utils/sleep';

type Reset = () => void | Promise<void>;
type Save = () => Promise<unknown>;

/** How long signing out may wait for what has to be saved first, in ms. */
const LAST_SAVE_TIMEOUT = 10_000;

/** Rejects work that finishes after sign-out. */
export class SessionEndedError extends Error {
  override readonly name = 'SessionEndedError';
}

/**
 * The time between one person's sign-in and sign-out. Whoever holds personal data registers here how
 * to forget it, and whoever waits for an answer asks here whether it still matters.
 */
export class Session {
  private readonly sessions = new Runs();
  private readonly resets = new Set<Reset>();
  private readonly saves = new Set<Save>();

  /**
   * Registers what forgets the person's data in memory; `endSession` clears what the phone has
   * stored. Everything up to the first wait happens in the same step for all. Returns its own undo.
   */
  onEnd(reset: Reset): () => void {
    this.resets.add(reset);
    return () => {
      this.resets.delete(reset);
    };
  }

  /**
   * Registers what has to reach the server or the cloud before a person who logs out is forgotten.
   * Sessions that end in another way don't wait for it. Returns its own undo.
   */
  beforeLogOut(save: Save): () => void {
    this.saves.add(save);
    return () => {
      this.saves.delete(save);
    };
  }

  /** Take it before a wait; afterwards it tells whether the same session is still open. */
  track(): () => boolean {
    return this.sessions.track();
  }

  /** Passes on what came of the work, unless the session has ended meanwhile: then it rejects. */
  async keep<Result>(work: Promise<Result>): Promise<Result> {
    const isSameSession = this.track();
    await Promise.allSettled([work]);
    if (!isSameSession()) {
      throw new SessionEndedError('The session has ended');
    }
    return work;
  }

  /** Never rejects: nobody stays signed in because something could not be saved. */
  async saveBeforeLogOut(): Promise<void> {
    const saved = Promise.allSettled([...this.saves].map(async save => save()));
    await Promise.race([saved, sleep(LAST_SAVE_TIMEOUT)]);
  }

  /**
   * Forgets the person at once: whoever observes the stores sees either all of their data or none.
   * Answers that they still waited for are dropped. `openNext` signs in somebody else in the same
   * step. Resolves when the slower resets are through.
   */
  end(openNext = () => {}): Promise<void> {
    this.sessions.end();
    const resets = runInAction(() => {
      const started = [...this.resets].map(async reset => reset());
      openNext();
      return started;
    });
    return Promise.allSettled(resets).then(() => {});
  }
}

export const session = new Session();

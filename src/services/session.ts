type Reset = () => void | Promise<void>;

/** What somebody waited for came after they had signed out. */
export class SessionEndedError extends Error {
  override readonly name = 'SessionEndedError';
}

/**
 * The time between one person's sign-in and sign-out. Whoever holds personal data says here how to
 * forget it, and whoever waits for an answer asks here whether it still matters.
 */
export class Session {
  private count = 0;
  private readonly resets = new Set<Reset>();

  /** Registers what forgets the person's data when the session ends. Returns its own undo. */
  onEnd(reset: Reset): () => void {
    this.resets.add(reset);
    return () => {
      this.resets.delete(reset);
    };
  }

  /** Take it before a wait; afterwards it tells whether the same session is still open. */
  track(): () => boolean {
    const startedIn = this.count;
    return () => startedIn === this.count;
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

  /** From here on every answer that an earlier session waits for is dropped. */
  async end(): Promise<void> {
    this.count += 1;
    await Promise.allSettled([...this.resets].map(async reset => reset()));
  }
}

export const session = new Session();

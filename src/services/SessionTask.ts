import {NewestOnly} from '@/utils/NewestOnly';
import {session} from './session';

/**
 * Something that is done for the signed-in user, one round at a time. Whoever asks during a round waits
 * for one more. The next person never waits for a round of the one before.
 */
export class SessionTask {
  private current: {rounds: NewestOnly<void>; isSameSession: () => boolean} | undefined;

  /** Must not reject. `isSameSession` tells after each wait whether the round still matters. */
  constructor(private readonly doRound: (isSameSession: () => boolean) => Promise<void>) {}

  /** Resolves once everything that was asked for is done. */
  run(): Promise<void> {
    if (!this.current?.isSameSession()) {
      this.current = this.begin();
    }
    return this.current.rounds.run();
  }

  private begin() {
    const isSameSession = session.track();
    const rounds = new NewestOnly<void>(async () => {
      if (isSameSession()) {
        await this.doRound(isSameSession);
      }
    });
    return {rounds, isSameSession};
  }
}

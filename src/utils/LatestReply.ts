import {observable, runInAction} from 'mobx';
import {makeReactive} from '@/utils/makeReactive';

/**
 * For something that is asked for again while an earlier request is still on its way: a reply to an
 * older request than the last one applied is dropped.
 */
export class LatestReply {
  private asked = 0;
  private applied = 0;
  private readonly open = observable.set<number>();

  constructor() {
    makeReactive(this);
  }

  /** A reply can still come that would be applied. */
  get isAwaited(): boolean {
    return [...this.open].some(number => number > this.applied);
  }

  /** Rejects when the request fails or `apply` throws, but not when that no longer matters. */
  async take<Reply>(request: Promise<Reply>, apply: (reply: Reply) => void): Promise<void> {
    this.asked += 1;
    const number = this.asked;
    const isWanted = () => number > this.applied;
    this.open.add(number);
    try {
      const reply = await request;
      runInAction(() => {
        if (isWanted()) {
          apply(reply);
          this.applied = number;
        }
      });
    } catch (error) {
      if (isWanted()) {
        throw error;
      }
    } finally {
      runInAction(() => this.open.delete(number));
    }
  }

  /** No reply to what has been asked for so far will be applied. */
  dropOpen(): void {
    this.applied = this.asked;
  }
}

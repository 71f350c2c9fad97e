import type {Radio, RadioSource} from '@/platform/simulatedRadio';

type Timer = ReturnType<typeof setTimeout>;

/** What stands still around the app while the phone has frozen it: timers, requests and the radio. */
class FrozenApp {
  private isFrozen = false;
  /** Timers that were due meanwhile, in their order. */
  private readonly overdue = new Map<Timer, () => void>();
  /** What has reached the phone meanwhile, and is handed over when the timers have fired. */
  private arrivals: (() => void)[] | undefined;
  private cut = Promise.withResolvers<undefined>();

  /** For a test's clock that has just begun. */
  holdTimers(): void {
    const hold = <Start extends typeof setTimeout | typeof setInterval>(start: Start): Start =>
      new Proxy(start, {
        apply: (target, self, [work, ...options]) => {
          // A frozen app starts nothing: this one belongs to the world around it.
          const isOfWorld = this.isFrozen;
          const timer: Timer = Reflect.apply(target, self, [
            (...args: unknown[]) => {
              if (this.isFrozen && !isOfWorld) {
                this.overdue.set(timer, () => work(...args));
              } else {
                work(...args);
              }
            },
            ...options,
          ]);
          return timer;
        },
      });
    const forget = <Clear extends typeof clearTimeout | typeof clearInterval>(clear: Clear) =>
      new Proxy(clear, {
        apply: (target, self, [timer]) => {
          this.overdue.delete(timer);
          Reflect.apply(target, self, [timer]);
        },
      });
    globalThis.setTimeout = hold(setTimeout);
    globalThis.setInterval = hold(setInterval);
    globalThis.clearTimeout = forget(clearTimeout);
    globalThis.clearInterval = forget(clearInterval);
    this.isFrozen = false;
    this.overdue.clear();
    this.arrivals = undefined;
  }

  /** Nothing in place of the answer when the phone has frozen the app since the request. */
  async cutOff<Answer>(request: Promise<Answer>): Promise<Answer | undefined> {
    const answer = await Promise.race([request, this.cut.promise]);
    await this.wakeUp();
    return answer;
  }

  holdRadio(source: RadioSource): RadioSource {
    return tell => {
      const radio = source(news => {
        if (this.arrivals) {
          this.arrivals.push(() => tell(news));
        } else {
          tell(news);
        }
      });
      return new Proxy(radio, {
        get: (_, name: keyof Radio) => {
          const call = radio[name];
          return (
            // Promises ask for a `then`.
            call &&
            (async (...args: unknown[]) => {
              try {
                return await Reflect.apply(call, radio, args);
              } finally {
                await this.wakeUp();
              }
            })
          );
        },
      });
    };
  }

  freeze(): void {
    this.isFrozen = true;
    this.arrivals = [];
    // The failures of what is under way are the first to arrive.
    this.cut.resolve(undefined);
    this.cut = Promise.withResolvers();
  }

  /** Each step fires one of the overdue timers. */
  *fireTimers(): Generator<void> {
    this.isFrozen = false;
    for (const [timer, work] of this.overdue) {
      this.overdue.delete(timer);
      yield work();
    }
  }

  /** Each step hands over one failure, answer or piece of news. */
  *handOver(): Generator<void> {
    for (const arrive of this.arrivals ?? []) {
      yield arrive();
    }
    this.arrivals = undefined;
  }

  private wakeUp(): Promise<void> | undefined {
    return this.arrivals && new Promise(resolve => this.arrivals?.push(resolve));
  }
}

export const frozenApp = new FrozenApp();

/** A list of listeners that are told of every event. */
export class Listeners<News = void> {
  private readonly listeners = new Set<(news: News) => void>();

  /** Returns what ends the subscription. */
  readonly subscribe = (listener: (news: News) => void): (() => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  tell(news: News): void {
    // A copy: listeners may subscribe or end their subscription while they are told.
    for (const listener of [...this.listeners]) {
      listener(news);
    }
  }
}

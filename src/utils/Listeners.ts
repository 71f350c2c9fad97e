/** Those who want to hear of something each time that it happens. */
export class Listeners<News = void> {
  private readonly listeners = new Set<(news: News) => void>();

  /** Returns how to stop. */
  readonly subscribe = (listener: (news: News) => void): (() => void) => {
    this.listeners.add(listener);
    return () => {
      this.listeners.delete(listener);
    };
  };

  tell(news: News): void {
    // Some begin to listen, or stop, while they are told.
    for (const listener of [...this.listeners]) {
      listener(news);
    }
  }
}

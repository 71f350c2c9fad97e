import {Logger} from './Logger';

/** For what is told every few seconds: logs a line only if its meaning differs from that of the last one. */
export class ChangeLog {
  private lastMeaning: string | undefined;

  log(meaning: string, ...line: Parameters<typeof Logger.log>): void {
    if (meaning !== this.lastMeaning) {
      this.lastMeaning = meaning;
      Logger.log(...line);
    }
  }
}

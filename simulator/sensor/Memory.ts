const END_OF_DATA = 0xff;
const PACKET_LENGTH = 20;

interface Session {
  header: readonly number[];
  /** One byte each. */
  intervals: number[];
}

/** What the sensor records while no phone listens. */
export class Memory {
  private sessions: Session[] = [];
  private isSessionOpen = false;

  get byteCount(): number {
    return this.sessions.reduce(
      (sum, {header, intervals}) => sum + header.length + intervals.length,
      0,
    );
  }

  get sessionCount(): number {
    return this.sessions.length;
  }

  /** The header is made when the first interval of a session is stored. */
  add(interval: number, createHeader: () => readonly number[]): void {
    if (!this.isSessionOpen) {
      this.sessions.push({header: createHeader(), intervals: []});
      this.isSessionOpen = true;
    }
    this.sessions.at(-1)?.intervals.push(interval);
  }

  /** What its header says no longer holds for the next interval. */
  endSession(): void {
    this.isSessionOpen = false;
  }

  erase(): void {
    this.sessions = [];
    this.endSession();
  }

  /** All of it, as it goes to a phone. At least one byte marks the end. */
  toPackets(): number[][] {
    const bytes = this.sessions.flatMap(({header, intervals}) => [...header, ...intervals]);
    const count = Math.floor(bytes.length / PACKET_LENGTH) + 1;
    return Array.from({length: count}, (_, index) => {
      const packet = bytes.slice(index * PACKET_LENGTH, (index + 1) * PACKET_LENGTH);
      return [...packet, ...Array(PACKET_LENGTH - packet.length).fill(END_OF_DATA)];
    });
  }
}

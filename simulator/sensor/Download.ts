/** Phones and sensors talk at fixed moments, ms apart, with some packets at each. */
const CONNECTION_INTERVAL = 30;
const PACKETS_AT_ONCE = 6;

/** Sends what the sensor has stored, all at once or packet by packet on the phone's word. */
export class Download {
  /** Of the packet that was sent last, from 1 on. */
  packetNumber = 0;
  private packets: number[][] = [];
  private timer: ReturnType<typeof setTimeout> | undefined;
  private readonly send: (packet: readonly number[]) => void;

  constructor(send: (packet: readonly number[]) => void) {
    this.send = send;
  }

  start(packets: number[][], waitsForPhone: boolean): void {
    this.stop();
    this.packets = packets;
    if (waitsForPhone) {
      this.sendNext();
    } else {
      this.stream();
    }
  }

  sendNext(): void {
    this.packetNumber += 1;
    this.sendAgain();
  }

  sendAgain(): void {
    const packet = this.packets[this.packetNumber - 1];
    if (packet) {
      this.send(packet);
    }
  }

  stop(): void {
    clearTimeout(this.timer);
    this.packets = [];
    this.packetNumber = 0;
  }

  private stream(): void {
    this.timer = setTimeout(() => {
      for (let sent = 0; sent < PACKETS_AT_ONCE && this.packets.length > 0; sent += 1) {
        this.sendNext();
      }
      if (this.packetNumber < this.packets.length) {
        this.stream();
      }
    }, CONNECTION_INTERVAL);
  }
}

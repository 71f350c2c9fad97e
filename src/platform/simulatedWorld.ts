import {sleep} from '@/utils/sleep';
import {SimulatedClock, shiftDate, speedUpTimers} from './simulatedClock';
import {simulatedPhone} from './simulatedPhone';
import {type Radio, type RadioNews, simulatedRadio} from './simulatedRadio';

/** What the phone wants of its radio, which is out in the world. */
export interface RadioCall {
  number: number;
  method: keyof Radio;
  args: unknown[];
}

/** What the world tells the phone. */
export type WorldMessage =
  | RadioNews
  /** How far the world's time is ahead of the machine's, in ms, and how many times faster it runs. */
  | {kind: 'time'; ahead: number; pace: number}
  /** As JSON. */
  | {kind: 'answer'; number: number; result: string}
  | {kind: 'failure'; number: number; reason: string};

const RECONNECTION_DELAY = 1000;

/** The page itself says at what time the app starts. */
const readTimeOfPage = (): number => {
  const [page] = performance.getEntriesByType('navigation');
  const timings = page instanceof PerformanceNavigationTiming ? page.serverTiming : [];
  // Firefox has none on pages of other machines.
  return timings?.find(({name}) => name === 'ahead')?.duration ?? 0;
};

/** The line from the phone in the browser to the simulator's server, which has its time and its sensors. */
class WorldLine {
  private readonly clock = new SimulatedClock();
  private socket = this.open();
  private callCount = 0;
  private readonly calls = new Map<number, PromiseWithResolvers<string>>();
  private readonly connectedSensors = new Set<string>();
  private tell: (news: RadioNews) => void = () => {};

  constructor() {
    this.clock.set(readTimeOfPage(), 1);
    shiftDate(() => this.clock.ahead);
    speedUpTimers(() => this.clock.pace);
  }

  createRadio(tell: (news: RadioNews) => void): Radio {
    this.tell = tell;
    return {
      startScan: services => this.ask('startScan', services),
      stopScan: () => this.ask('stopScan'),
      findKnown: ids => this.ask('findKnown', ids),
      connect: async id => {
        const sensor = await this.ask('connect', id);
        this.connectedSensors.add(id);
        return sensor;
      },
      discoverServices: id => this.ask('discoverServices', id),
      disconnect: id => this.ask('disconnect', id),
      read: (id, address) => this.ask('read', id, address),
      write: (id, address, value) => this.ask('write', id, address, value),
      subscribe: (id, address) => this.ask('subscribe', id, address),
      unsubscribe: (id, address) => this.ask('unsubscribe', id, address),
      switchOff: () => this.ask('switchOff'),
    };
  }

  private async ask(method: keyof Radio, ...args: unknown[]) {
    const socket = await this.socket;
    this.callCount += 1;
    const answer = Promise.withResolvers<string>();
    this.calls.set(this.callCount, answer);
    const call: RadioCall = {number: this.callCount, method, args};
    socket.send(JSON.stringify(call));
    return JSON.parse(await answer.promise);
  }

  private open(): Promise<WebSocket> {
    const socket = new WebSocket(`${simulatedPhone.worldUrl.replace('http', 'ws')}/phone-line`);
    socket.onmessage = ({data}) => this.take(JSON.parse(data));
    return new Promise(resolve => {
      socket.onopen = () => resolve(socket);
      socket.onclose = () => {
        this.socket = sleep(RECONNECTION_DELAY).then(() => this.open());
        // Whoever has waited for this socket gets the next one.
        resolve(this.socket);
        this.endAll();
      };
    });
  }

  private take(message: WorldMessage): void {
    switch (message.kind) {
      case 'time':
        this.clock.set(message.ahead, message.pace);
        break;
      case 'answer':
        this.calls.get(message.number)?.resolve(message.result);
        this.calls.delete(message.number);
        break;
      case 'failure':
        this.calls.get(message.number)?.reject(new Error(message.reason));
        this.calls.delete(message.number);
        break;
      case 'disconnected':
        this.connectedSensors.delete(message.id);
        this.tell(message);
        break;
      default:
        this.tell(message);
    }
  }

  /** The simulator has stopped, and all sensors with it. */
  private endAll(): void {
    for (const {reject} of this.calls.values()) {
      reject(new Error('The simulator is gone'));
    }
    this.calls.clear();
    for (const id of this.connectedSensors) {
      this.tell({kind: 'disconnected', id, reason: 'The simulator is gone'});
    }
    this.connectedSensors.clear();
  }
}

if (typeof document !== 'undefined') {
  const line = new WorldLine();
  simulatedRadio.source = tell => line.createRadio(tell);
}

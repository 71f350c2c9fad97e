import type {CharacteristicAddress, FoundPeripheral} from './bluetooth/types';

/** What reaches a phone through the air. */
export type RadioNews =
  | {kind: 'found'; peripheral: FoundPeripheral}
  | {kind: 'disconnected'; id: string; reason?: string}
  | {kind: 'notified'; id: string; characteristic: string; value: string}
  | {kind: 'silenced'; id: string; characteristic: string};

/**
 * The radio of one simulated phone. All of it can be sent as JSON: in the browser the sensors live in
 * the simulator's server, in tests beside the app.
 */
export interface Radio {
  /** Finds whatever offers one of the services, or everything without a list. */
  startScan(services: readonly string[] | null): Promise<void>;
  stopScan(): Promise<void>;
  findKnown(ids: readonly string[]): Promise<FoundPeripheral[]>;
  /** Waits until the peripheral is near, switched on and free. `disconnect` ends the waiting. */
  connect(id: string): Promise<FoundPeripheral>;
  discoverServices(id: string): Promise<void>;
  disconnect(id: string): Promise<void>;
  read(id: string, address: CharacteristicAddress): Promise<string>;
  write(id: string, address: CharacteristicAddress, value: string): Promise<void>;
  subscribe(id: string, address: CharacteristicAddress): Promise<void>;
  unsubscribe(id: string, address: CharacteristicAddress): Promise<void>;
  /** Drops everything, as when Bluetooth is switched off. */
  switchOff(): Promise<void>;
}

/** Gives the phone its radio, which tells its news to the listener. */
export type RadioSource = (tell: (news: RadioNews) => void) => Radio;

const never = () => new Promise<never>(() => {});
const done = async () => {};
const fail = async () => {
  throw new Error('Not connected');
};

/** A place without any sensor. */
const inEmptyPlace: RadioSource = () => ({
  startScan: done,
  stopScan: done,
  findKnown: async () => [],
  connect: never,
  discoverServices: fail,
  disconnect: done,
  read: fail,
  write: fail,
  subscribe: fail,
  unsubscribe: fail,
  switchOff: done,
});

/** Where the phone's radio comes from; whoever has sensors puts their source here. */
export const simulatedRadio: {source: RadioSource} = {source: inEmptyPlace};

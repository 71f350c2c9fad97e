import type {CharacteristicAddress, FoundPeripheral} from '../../src/platform/bluetooth/types.ts';
import type {Radio, RadioNews} from '../../src/platform/simulatedRadio.ts';
import {sleep} from '../../src/utils/sleep.ts';
import {fromBase64, toBase64} from './bytes.ts';
import {Connection} from './Connection.ts';
import type {SimulatedSensor} from './SimulatedSensor.ts';
import type {Surroundings} from './Surroundings.ts';

/** ms */
const ADVERTISING_PERIOD = 500;
const CONNECTING_TIME = 100;

const describe = ({id, name, manufacturerData}: SimulatedSensor): FoundPeripheral => ({
  id,
  name,
  localName: name,
  manufacturerData: toBase64(manufacturerData),
});

/** What one phone does with the sensors around it. */
export class PhoneRadio implements Radio {
  private readonly surroundings: Surroundings;
  private readonly tell: (news: RadioNews) => void;
  private scanTimer: ReturnType<typeof setInterval> | undefined;
  /** Ids of the sensors that a scan has found since the app's start. */
  private readonly known = new Set<string>();
  private readonly connections = new Map<string, Connection>();
  /** By the id of a sensor that is being connected: how to end that. */
  private readonly waiting = new Map<string, () => void>();

  constructor(surroundings: Surroundings, tell: (news: RadioNews) => void) {
    this.surroundings = surroundings;
    this.tell = tell;
  }

  async startScan(services: readonly string[] | null): Promise<void> {
    clearInterval(this.scanTimer);
    this.scanTimer = setInterval(() => {
      for (const sensor of this.surroundings.freeSensors) {
        if (!services || sensor.services.some(service => services.includes(service))) {
          this.known.add(sensor.id);
          this.tell({kind: 'found', peripheral: describe(sensor)});
        }
      }
    }, ADVERTISING_PERIOD);
  }

  async stopScan(): Promise<void> {
    clearInterval(this.scanTimer);
  }

  async findKnown(ids: readonly string[]): Promise<FoundPeripheral[]> {
    return this.surroundings.sensors
      .filter(({id}) => ids.includes(id) && this.known.has(id))
      .map(describe);
  }

  async connect(id: string): Promise<FoundPeripheral> {
    const connected = this.connections.get(id);
    if (connected) {
      return describe(connected.sensor);
    }
    const sensor = await this.waitFor(id);
    await sleep(CONNECTING_TIME);
    if (!this.waiting.delete(id)) {
      throw new Error('The connection was cancelled');
    }
    const effect = sensor.faults.take('connect');
    if (effect === 'never answer') {
      return new Promise(() => {});
    }
    if (effect === 'refuse' || !sensor.isFree) {
      throw new Error('The connection failed');
    }
    const connection = new Connection(sensor, {
      onNotified: (characteristic, bytes) =>
        this.tell({kind: 'notified', id, characteristic, value: toBase64(bytes)}),
      onSilenced: characteristic => this.tell({kind: 'silenced', id, characteristic}),
      onLost: reason => {
        this.connections.delete(id);
        this.tell({kind: 'disconnected', id, reason});
      },
    });
    this.connections.set(id, connection);
    if (effect === 'drop the link') {
      connection.lose('The sensor is gone');
    }
    return describe(sensor);
  }

  async discoverServices(id: string): Promise<void> {
    await sleep(CONNECTING_TIME);
    this.getConnection(id).hasServices = true;
  }

  async disconnect(id: string): Promise<void> {
    this.waiting.get(id)?.();
    this.connections.get(id)?.lose();
  }

  async read(id: string, address: CharacteristicAddress): Promise<string> {
    const connection = this.getConnection(id);
    return toBase64(
      await connection.exchange('read', address, () =>
        connection.sensor.read(address.characteristic),
      ),
    );
  }

  async write(id: string, address: CharacteristicAddress, value: string): Promise<void> {
    const connection = this.getConnection(id);
    const bytes = fromBase64(value);
    await connection.exchange('write', address, () => {
      connection.sensor.write(address.characteristic, bytes);
      return bytes;
    });
  }

  async subscribe(id: string, address: CharacteristicAddress): Promise<void> {
    const connection = this.getConnection(id);
    await connection.exchange('subscribe', address, () => {
      connection.sensor.subscribe(address.characteristic);
      return [];
    });
  }

  async unsubscribe(id: string, address: CharacteristicAddress): Promise<void> {
    const connection = this.getConnection(id);
    await connection.exchange('unsubscribe', address, () => {
      connection.sensor.unsubscribe(address.characteristic);
      return [];
    });
  }

  async switchOff(): Promise<void> {
    clearInterval(this.scanTimer);
    for (const stopWaiting of this.waiting.values()) {
      stopWaiting();
    }
    for (const connection of this.connections.values()) {
      connection.lose('The phone is gone');
    }
  }

  private getConnection(id: string): Connection {
    const connection = this.connections.get(id);
    if (!connection) {
      throw new Error('Not connected');
    }
    return connection;
  }

  private waitFor(id: string): Promise<SimulatedSensor> {
    return new Promise((resolve, reject) => {
      const look = () => {
        const sensor = this.surroundings.freeSensors.find(free => free.id === id);
        if (sensor) {
          stopWatching();
          resolve(sensor);
        }
      };
      const stopWatching = this.surroundings.changes.subscribe(look);
      this.waiting.set(id, () => {
        stopWatching();
        this.waiting.delete(id);
        reject(new Error('The connection was cancelled'));
      });
      look();
    });
  }
}

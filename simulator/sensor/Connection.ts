import type {CharacteristicAddress} from '../../src/platform/bluetooth/types.ts';
import {sleep} from '../../src/utils/sleep.ts';
import {Turns} from '../../src/utils/Turns.ts';
import type {FaultEffect} from './SensorFaults.ts';
import type {Exchange} from './SensorLog.ts';
import type {Link, SimulatedSensor} from './SimulatedSensor.ts';

/** ms */
const EXCHANGE_TIME = 10;
const FAULT_DELAY = 5000;
/** Phones drop a link on which an answer is missing for so long. */
const ANSWER_TIMEOUT = 30_000;

interface Listener {
  onNotified(characteristic: string, bytes: readonly number[]): void;
  /** The sensor notifies no more of this value, though nobody has asked for that. */
  onSilenced(characteristic: string): void;
  /** With a reason unless the phone wanted it. */
  onLost(reason?: string): void;
}

const halve = (bytes: readonly number[]) => bytes.slice(0, Math.floor(bytes.length / 2));

/** One phone's link to one sensor. An exchange begins when the one before it has its answer. */
export class Connection implements Link {
  readonly sensor: SimulatedSensor;
  /** Phones have to ask for the sensor's services before they use them. */
  hasServices = false;
  private readonly listener: Listener;
  private isLost = false;
  private readonly exchanges = new Turns();
  private readonly losses = Promise.withResolvers<never>();

  constructor(sensor: SimulatedSensor, listener: Listener) {
    this.sensor = sensor;
    this.listener = listener;
    this.losses.promise.catch(() => undefined);
    sensor.connect(this);
  }

  /** Rejects when the link is lost before the answer is there. */
  exchange(
    exchange: Exchange,
    {service, characteristic}: CharacteristicAddress,
    answer: () => readonly number[],
  ): Promise<readonly number[]> {
    const work = this.exchanges.take(async () => {
      await sleep(EXCHANGE_TIME);
      if (this.isLost) {
        throw new Error('Not connected');
      }
      if (!this.hasServices || !this.sensor.has(service, characteristic)) {
        throw new Error(`No characteristic ${characteristic} in service ${service}`);
      }
      return this.answer(exchange, characteristic, answer);
    });
    return Promise.race([work, this.losses.promise]);
  }

  deliver(characteristic: string, bytes: readonly number[]): void {
    const effect = this.takeFault('notify', characteristic);
    if (effect === 'drop the link') {
      this.lose('The sensor is gone');
    } else if (effect === 'fall silent') {
      this.sensor.unsubscribe(characteristic);
      this.listener.onSilenced(characteristic);
    } else if (!effect || effect === 'halve') {
      this.listener.onNotified(characteristic, effect ? halve(bytes) : bytes);
    }
  }

  lose(reason?: string): void {
    if (!this.isLost) {
      this.isLost = true;
      this.sensor.disconnect(reason);
      this.losses.reject(new Error(reason ?? 'Disconnected'));
      this.listener.onLost(reason);
    }
  }

  private async answer(
    exchange: Exchange,
    characteristic: string,
    answer: () => readonly number[],
  ): Promise<readonly number[]> {
    const effect = this.takeFault(exchange, characteristic);
    switch (effect) {
      case 'refuse':
        throw new Error('The sensor refuses');
      case 'delay':
        await sleep(FAULT_DELAY);
        break;
      case 'never answer':
        await sleep(ANSWER_TIMEOUT);
        this.lose('No answer');
        break;
      case 'drop the link':
        this.lose('The sensor is gone');
        break;
    }
    if (this.isLost) {
      throw new Error('Not connected');
    }
    const bytes = answer();
    return effect === 'halve' ? halve(bytes) : bytes;
  }

  private takeFault(exchange: Exchange, characteristic: string): FaultEffect | undefined {
    const {faults, log} = this.sensor;
    const effect = faults.take(exchange, characteristic);
    if (effect) {
      log.add(`fault: ${effect}`, `${exchange} ${characteristic}`);
    }
    return effect;
  }
}

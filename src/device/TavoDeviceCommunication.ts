import {bluetooth} from '@/platform/bluetooth';
import type {FoundPeripheral, NotificationListener} from '@/platform/bluetooth/types';
import {unawaited} from '@/utils/unawaited';
import {TimeoutError, withTimeout} from '@/utils/withTimeout';
import type {Characteristic, GattCommand} from './gattProfile';

/** ms */
const OPERATION_TIMEOUT = 10_000;

export interface CharacteristicValue {
  /** Base64. */
  readonly value: string;
}

/** Gets either an error or a value. */
export type ValueHandler = (
  error: unknown,
  characteristic: CharacteristicValue | null,
) => void | Promise<void>;

type EndSubscription = () => Promise<void>;

interface Subscription {
  handler: ValueHandler;
  /** Rejects when the sensor refuses to notify. */
  readonly setUp: Promise<EndSubscription>;
}

/**
 * All exchange with one connected sensor. Every operation settles: when the sensor doesn't answer
 * in time, and at the latest when the connection ends.
 */
export class TavoDeviceCommunication {
  readonly id: string;
  /** As the sensor advertises itself. */
  readonly name: string;
  /** By characteristic, whatever the commands on it are called. */
  private readonly subscriptions = new Map<Characteristic, Subscription>();
  /** The latest of each characteristic; a new subscription waits for it. */
  private readonly removals = new Map<Characteristic, Promise<void>>();
  /** Nothing can be asked any more. */
  isClosed = false;
  private reportEnd: (reason: Error) => void = () => {};
  private readonly end = new Promise<never>((_, reject) => {
    this.reportEnd = reject;
  });

  constructor(
    {id, name, localName}: Pick<FoundPeripheral, 'id' | 'name' | 'localName'>,
    private readonly onSubscriptionError: (error: unknown) => void,
    /** It fell silent: it left a question open, or ended notifications by itself. */
    private readonly onSilence: () => void = () => {},
  ) {
    this.id = id;
    this.name = localName || name || '';
    this.end.catch(() => {});
  }

  /** A failed read goes to the handler. Resolves when the handler is done, and what it waits for. */
  async readCharacteristic(command: GattCommand, handler: ValueHandler): Promise<void> {
    let characteristic: CharacteristicValue;
    try {
      characteristic = await this.readDeviceData(command);
    } catch (error) {
      if (this.isClosed) {
        throw error;
      }
      await handler(error, null);
      return;
    }
    await handler(null, characteristic);
  }

  async readDeviceData(command: GattCommand): Promise<CharacteristicValue> {
    const value = await this.settle(command, () => bluetooth.read(this.id, command));
    return {value};
  }

  /** The handler gets the value that the sensor has taken over. */
  async writeCharacteristic(command: GattCommand, handler?: ValueHandler): Promise<void> {
    const {command: value = ''} = command;
    try {
      await this.settle(command, () => bluetooth.write(this.id, command, value));
    } catch (error) {
      await handler?.(error, null);
      throw error;
    }
    await handler?.(null, {value});
  }

  /** The handler gets the present value and each new one. Rejects also when only the read fails. */
  async readAndMonitorCharacteristic(command: GattCommand, handler: ValueHandler): Promise<void> {
    await this.monitorCharacteristic(command, handler);
    await this.readCharacteristic(command, async (error, characteristic) => {
      await handler(error, characteristic);
      if (!characteristic) {
        throw error;
      }
    });
  }

  /** A characteristic has one handler, the latest. */
  async monitorCharacteristic(command: GattCommand, handler: ValueHandler): Promise<void> {
    const {characteristic} = command;
    const known = this.subscriptions.get(characteristic);
    if (known) {
      known.handler = handler;
      await known.setUp;
      return;
    }
    const isOn = () => this.subscriptions.get(characteristic) === subscription;
    const subscription: Subscription = {
      handler,
      setUp: this.subscribe(command, {
        onValue: value => {
          if (isOn()) {
            const handling = async () => subscription.handler(null, {value});
            unawaited(`Handling a value of ${command.id}`, handling());
          }
        },
        onEnd: () => {
          if (isOn()) {
            this.giveUp();
          }
        },
      }),
    };
    this.subscriptions.set(characteristic, subscription);
    try {
      await subscription.setUp;
    } catch (error) {
      if (isOn()) {
        this.subscriptions.delete(characteristic);
      }
      throw error;
    }
  }

  /** Nothing more reaches the handler from now on. Harmless without a subscription. */
  async removeSubscription({characteristic}: {characteristic: Characteristic}): Promise<void> {
    const subscription = this.subscriptions.get(characteristic);
    if (subscription) {
      this.subscriptions.delete(characteristic);
      this.removals.set(characteristic, endSubscription(subscription));
    }
    await this.removals.get(characteristic);
  }

  readonly removeAllSubscriptions = async (): Promise<void> => {
    const characteristics = [...this.subscriptions.keys()];
    await Promise.all(characteristics.map(key => this.removeSubscription({characteristic: key})));
  };

  /** Ends it all with the connection. A later one to the same sensor gets an object of its own. */
  close(): void {
    this.isClosed = true;
    this.reportEnd(new Error('The sensor is disconnected'));
    void this.removeAllSubscriptions();
  }

  private async subscribe(
    command: GattCommand,
    listener: NotificationListener,
  ): Promise<EndSubscription> {
    let setUp: Promise<EndSubscription> | undefined;
    await this.removals.get(command.characteristic);
    try {
      return await this.settle(
        command,
        () => (setUp = bluetooth.subscribe(this.id, command, listener)),
      );
    } catch (error) {
      void this.endLateSubscription(command, setUp);
      this.onSubscriptionError(error);
      throw error;
    }
  }

  /** Ends a subscription that came after its time-out, unless a newer one has taken its place. */
  private async endLateSubscription(
    {characteristic}: GattCommand,
    setUp: Promise<EndSubscription> | undefined,
  ): Promise<void> {
    try {
      const end = await setUp;
      if (!this.isClosed && !this.subscriptions.has(characteristic)) {
        await end?.();
      }
    } catch {}
  }

  private async settle<Result>({id}: GattCommand, operate: () => Promise<Result>): Promise<Result> {
    if (this.isClosed) {
      return this.end;
    }
    try {
      return await withTimeout(Promise.race([operate(), this.end]), OPERATION_TIMEOUT, id);
    } catch (error) {
      if (error instanceof TimeoutError) {
        this.giveUp();
      }
      throw error;
    }
  }

  /** Phones ask a sensor one thing at a time, so after an open question nothing else gets an answer. */
  private giveUp(): void {
    if (!this.isClosed) {
      this.close();
      this.onSilence();
    }
  }
}

async function endSubscription({setUp}: Subscription): Promise<void> {
  try {
    const end = await setUp;
    await withTimeout(end(), OPERATION_TIMEOUT, 'The end of a subscription');
  } catch {
    // There is none, or the link is gone and took it along.
  }
}

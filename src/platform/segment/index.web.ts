import {randomUUID} from 'expo-crypto';
import {phone} from '../phone/index.web';
import {SimulatedDisk} from '../simulatedDisk';
import {simulatedPhone} from '../simulatedPhone';
import type {
  SegmentAnswer,
  SegmentClient,
  SegmentConfig,
  SegmentContext,
  SegmentDestination,
  SegmentEvent,
  SegmentPlugin,
} from './types';

export type * from './types';

/** Flushes after this many events, or this many ms after the first one. */
const FLUSH_AT = 20;
const FLUSH_INTERVAL = 30_000;

/** Signing out does not empty it: the SDK also holds its queue in memory, and writes it again. */
const disk = new SimulatedDisk('segment');

/** Plugins, queue and schedule as the SDK has them; the simulator stands at the far end. */
export class SimulatedSegmentClient implements SegmentClient {
  maxBatchSize: number | undefined;
  private userId: string | undefined;
  private destination: SegmentDestination | undefined;
  private readonly plugins: SegmentPlugin[] = [];
  private timer: ReturnType<typeof setTimeout> | undefined;

  private readonly stopWatching: () => void;

  constructor(readonly config: SegmentConfig) {
    this.stopWatching = simulatedPhone.watch(
      () => simulatedPhone.switches.appState === 'active',
      isActive => this.track(`Application ${isActive ? 'Opened' : 'Backgrounded'}`, {}),
    );
  }

  /** Outlives the client: the next one with the same write key goes on with it. */
  get queue(): SegmentEvent[] {
    return JSON.parse(disk.read(this.queueKey) ?? '[]');
  }

  private set queue(events: SegmentEvent[]) {
    try {
      disk.write(this.queueKey, JSON.stringify(events));
    } catch {
      // A full disk costs events, never the work that they tell about.
    }
  }

  private get queueKey(): string {
    return `${this.config.writeKey}-events`;
  }

  async identify(userId: string, traits: Record<string, unknown>): Promise<void> {
    this.userId = userId;
    this.process('identify', {traits});
  }

  async track(event: string, properties: Record<string, unknown>): Promise<void> {
    this.process('track', {event, properties});
  }

  async screen(name: string, properties: Record<string, unknown>): Promise<void> {
    this.process('screen', {name, properties});
  }

  async reset(): Promise<void> {
    this.userId = undefined;
  }

  getContext(): SegmentContext {
    return {
      app: {version: phone.appVersion, build: phone.buildNumber},
      device: {id: phone.id, model: phone.model},
      locale: phone.language,
      os: {name: phone.os, version: phone.systemVersion},
    };
  }

  onContextChange(listener: (context: SegmentContext | undefined) => void): () => void {
    return simulatedPhone.watch(() => this.getContext(), listener);
  }

  addDestination(destination: SegmentDestination): void {
    destination.configure(this);
    this.destination = destination;
    this.schedule();
  }

  addPlugin(plugin: SegmentPlugin): void {
    this.plugins.push(plugin);
  }

  async upload(events: readonly SegmentEvent[]): Promise<SegmentAnswer> {
    const url = `${simulatedPhone.worldUrl}/sdk/segment`;
    const response = await fetch(url, {
      method: 'POST',
      headers: {'Content-Type': 'application/json'},
      body: JSON.stringify({call: 'batch', args: events}),
    });
    return {url, status: response.status, ok: response.ok, body: await response.text()};
  }

  async removeFromQueue(events: readonly SegmentEvent[]): Promise<void> {
    const removed = new Set(events.map(({messageId}) => messageId));
    this.queue = this.queue.filter(({messageId}) => !removed.has(messageId));
  }

  dispose(): void {
    this.stopWatching();
    clearTimeout(this.timer);
    this.destination = undefined;
  }

  async flush(): Promise<void> {
    clearTimeout(this.timer);
    this.timer = undefined;
    await this.destination?.flush(this.queue);
    this.schedule();
  }

  private process(type: keyof SegmentPlugin, values: Partial<SegmentEvent>): void {
    const event = {...values, type, messageId: randomUUID(), userId: this.userId};
    for (const plugin of this.plugins) {
      plugin[type](event);
    }
    if (!this.config.writeKey || !this.destination) {
      return;
    }
    const queue = [...this.queue, event];
    this.queue = queue;
    if (queue.length % FLUSH_AT === 0) {
      void this.flush();
    } else {
      this.schedule();
    }
  }

  private schedule(): void {
    if (this.destination && this.queue.length > 0) {
      this.timer ??= setTimeout(() => this.flush(), FLUSH_INTERVAL);
    }
  }
}

export const createClient = (config: SegmentConfig): SegmentClient =>
  new SimulatedSegmentClient(config);

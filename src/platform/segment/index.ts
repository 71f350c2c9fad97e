import {
  createClient as createSdkClient,
  type SegmentClient as SdkClient,
  type SegmentEvent as SdkEvent,
  uploadEvents,
} from '@segment/analytics-react-native';
import {ObservingPlugin, QueueingDestination} from './sdkPlugins';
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

const DEFAULT_HOST = 'api.segment.io/v1';
/** A host with a path, and nothing that could lead elsewhere. */
const HOST = /^[a-z0-9][a-z0-9.-]*(\/[a-z0-9.-]+)*$/i;

/** The SDK keeps what it is given and wants plain JSON; the caller's record may change later. */
const toJson = (values: Record<string, unknown>) => JSON.parse(JSON.stringify(values));

class PhoneSegmentClient implements SegmentClient {
  private readonly sdk: SdkClient;
  private destination: QueueingDestination | undefined;

  constructor(config: SegmentConfig) {
    this.sdk = createSdkClient({...config, autoAddSegmentDestination: false, debug: false});
  }

  get maxBatchSize(): number | undefined {
    return this.sdk.getConfig().maxBatchSize;
  }

  identify(userId: string, traits: Record<string, unknown>): Promise<void> {
    // Even an empty one would take the place of the id that the SDK remembers from the last run.
    return this.sdk.identify(userId || undefined, toJson(traits));
  }

  track(name: string, properties: Record<string, unknown>): Promise<void> {
    return this.sdk.track(name, toJson(properties));
  }

  screen(name: string, properties: Record<string, unknown>): Promise<void> {
    return this.sdk.screen(name, toJson(properties));
  }

  reset(): Promise<void> {
    return this.sdk.reset();
  }

  getContext(): SegmentContext | undefined {
    return this.sdk.context.get();
  }

  onContextChange(listener: (context: SegmentContext | undefined) => void): () => void {
    return this.sdk.context.onChange(listener);
  }

  addDestination(destination: SegmentDestination): void {
    destination.configure(this);
    this.destination = new QueueingDestination(destination);
    this.sdk.add({plugin: this.destination});
  }

  addPlugin(plugin: SegmentPlugin): void {
    this.sdk.add({plugin: new ObservingPlugin(plugin)});
  }

  async upload(events: readonly SdkEvent[]): Promise<SegmentAnswer> {
    const url = `https://${this.host}/b`;
    const response = await uploadEvents({
      writeKey: this.sdk.getConfig().writeKey,
      url,
      events: events.map(({_queuedAt, ...event}) => event),
    });
    return {url, status: response.status, ok: response.ok, body: await response.text()};
  }

  async removeFromQueue(events: readonly SegmentEvent[]): Promise<void> {
    await this.destination?.dequeue(events);
  }

  dispose(): void {
    this.sdk.cleanup();
  }

  /** Segment names another host for workspaces outside the US. */
  private get host(): string {
    const settings = this.sdk.settings.get()?.[this.destination?.key ?? ''];
    const host =
      typeof settings === 'object' && 'apiHost' in settings ? settings.apiHost : undefined;
    return typeof host === 'string' && HOST.test(host) ? host : DEFAULT_HOST;
  }
}

export const createClient = (config: SegmentConfig): SegmentClient =>
  new PhoneSegmentClient(config);

/** An event on its way to Segment, in Segment's own words. */
export interface SegmentEvent {
  type: string;
  messageId?: string;
  userId?: string;
  /** Name of a tracked event. */
  event?: string;
  /** Name of a screen. */
  name?: string;
  properties?: Record<string, unknown>;
  traits?: Record<string, unknown>;
}

export interface SegmentConfig {
  writeKey: string;
  trackAppLifecycleEvents: boolean;
}

/** What a client knows about the phone and the app; `locale` is among it. */
export type SegmentContext = Record<string, unknown>;

export interface SegmentClient {
  /** Largest number of events in one upload, when one is set. */
  readonly maxBatchSize: number | undefined;
  identify(userId: string, traits: Record<string, unknown>): Promise<void>;
  track(name: string, properties: Record<string, unknown>): Promise<void>;
  screen(name: string, properties: Record<string, unknown>): Promise<void>;
  /** Forgets the user. */
  reset(): Promise<void>;
  getContext(): SegmentContext | undefined;
  onContextChange(listener: (context: SegmentContext | undefined) => void): () => void;
  /** From here on the client queues its events and hands them to the destination. */
  addDestination(destination: SegmentDestination): void;
  addPlugin(plugin: SegmentPlugin): void;
  /** Sends events to Segment's batch endpoint, whatever its answer. */
  upload(events: readonly SegmentEvent[]): Promise<SegmentAnswer>;
  removeFromQueue(events: readonly SegmentEvent[]): Promise<void>;
  /** Ends the client's timers and listeners. What it queued waits for the next client of its key. */
  dispose(): void;
}

export interface SegmentAnswer {
  url: string;
  status: number;
  ok: boolean;
  body: string;
}

/** Takes the place of Segment's own uploader. */
export interface SegmentDestination {
  /** The client's settings for this key apply. */
  readonly key: string;
  configure(client: SegmentClient): void;
  /** Called on the client's own schedule with everything that waits. */
  flush(queued: readonly SegmentEvent[]): Promise<void>;
}

/** Sees every event before it is queued. */
export interface SegmentPlugin {
  identify(event: SegmentEvent): void;
  track(event: SegmentEvent): void;
  screen(event: SegmentEvent): void;
}

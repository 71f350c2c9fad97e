import {
  DestinationPlugin,
  EventPlugin,
  EventType,
  PluginType,
  QueueFlushingPlugin,
  type SegmentEvent as SdkEvent,
  type SegmentClient,
} from '@segment/analytics-react-native';
import {DestinationMetadataEnrichment} from '@segment/analytics-react-native/lib/module/plugins/DestinationMetadataEnrichment';
import type {SegmentDestination, SegmentEvent, SegmentPlugin} from './types';

/** Queues events the SDK's way and leaves their delivery to the app's destination. */
export class QueueingDestination extends DestinationPlugin {
  override key: string;
  private readonly queue: QueueFlushingPlugin;

  constructor(destination: SegmentDestination) {
    super();
    this.key = destination.key;
    this.queue = new QueueFlushingPlugin(events => destination.flush(events));
  }

  override configure(client: SegmentClient): void {
    super.configure(client);
    this.add(new DestinationMetadataEnrichment(this.key));
    this.add(this.queue);
  }

  override flush(): Promise<void> {
    return this.queue.flush();
  }

  dequeue(events: readonly SegmentEvent[]): Promise<void> {
    return this.queue.dequeueByMessageIds(events.flatMap(event => event.messageId ?? []));
  }
}

/** Shows every event to the app's plugin and passes it on. */
export class ObservingPlugin extends EventPlugin {
  override type = PluginType.before;

  constructor(private readonly plugin: SegmentPlugin) {
    super();
  }

  override execute(event: SdkEvent): SdkEvent {
    switch (event.type) {
      case EventType.IdentifyEvent:
        this.plugin.identify(event);
        break;
      case EventType.TrackEvent:
        this.plugin.track(event);
        break;
      case EventType.ScreenEvent:
        this.plugin.screen(event);
        break;
    }
    return event;
  }
}

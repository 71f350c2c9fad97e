import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import type {SegmentClient, SegmentDestination, SegmentEvent} from '@/platform/segment';
import {Logger} from '@/services/logger/Logger';
import {isWebPage} from '@/services/refusals';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {tryParseJSON} from '@/utils/masking';
import {withTimeout} from '@/utils/withTimeout';

/** The key of Segment's own destination, whose settings in Segment's console apply to ours. */
export const SEGMENT_DESTINATION_KEY = 'Segment.io';

const DEFAULT_BATCH_SIZE = 100;
/** Characters. Segment refuses uploads of more than 500 kB, however often they are repeated. */
const MAX_CHUNK_LENGTH = 400_000;
/**
 * ms. Some phones would wait for a silent server for ever, and everything else with it. A slow network needs
 * minutes for a full queue, and would begin again and again if it had less.
 */
const UPLOAD_TIMEOUT = 300_000;

/**
 * The SDK keeps its queue in the app's key-value storage, which is small. When uploads fail again and
 * again, for example behind an ad blocker, the oldest events are dropped.
 */
const MAX_QUEUED = 1000;

/** Gets the posture intervals that have reached Segment. */
export type SentIntervalsCallback = (intervals: unknown[]) => void;

/** Uploads the client's queue in chunks. A refused chunk is logged and stays queued. */
export class CustomSegmentDestination implements SegmentDestination {
  readonly key = SEGMENT_DESTINATION_KEY;
  sentIntervalsCb: SentIntervalsCallback | undefined;
  private client: SegmentClient | undefined;
  private flushing: Promise<void> | undefined;

  configure(client: SegmentClient): void {
    this.client = client;
  }

  /** One at a time: a flush during a slow upload would send the same events again. */
  flush(queued: readonly SegmentEvent[]): Promise<void> {
    this.flushing ??= this.uploadAll(queued).finally(() => {
      this.flushing = undefined;
    });
    return this.flushing;
  }

  filterPostureIntervalEvents(events: readonly SegmentEvent[]): unknown[] {
    return events
      .filter(({event}) => event?.includes('posture_interval'))
      .map(({properties}) => tryParseJSON(String(properties?.intervals)))
      .filter(Array.isArray)
      .flat();
  }

  private async uploadAll(queued: readonly SegmentEvent[]): Promise<void> {
    const {client} = this;
    if (!client) {
      return;
    }
    await client.removeFromQueue(queued.slice(0, -MAX_QUEUED));
    const chunks = toChunks(queued.slice(-MAX_QUEUED), client.maxBatchSize ?? DEFAULT_BATCH_SIZE);
    const intervals = await Promise.all(chunks.map(chunk => this.uploadChunk(client, chunk)));
    const sentIntervals = intervals.flat();
    if (sentIntervals.length > 0) {
      this.sentIntervalsCb?.(sentIntervals);
    }
  }

  /** Gives the posture intervals that this chunk has delivered. */
  private async uploadChunk(
    client: SegmentClient,
    chunk: readonly SegmentEvent[],
  ): Promise<unknown[]> {
    try {
      const upload = client.upload(chunk);
      const {url, status, ok, body} = await withTimeout(upload, UPLOAD_TIMEOUT, 'Segment');
      if (!ok || isWebPage(body)) {
        throw new Error(`Url: ${url} StatusCode: ${status}`);
      }
      await client.removeFromQueue(chunk);
      return this.filterPostureIntervalEvents(chunk);
    } catch (error) {
      Logger.log(LogSeverity.ERROR, LogTag.ANALYTICS, QAEvents.SEND_TO_SEGMENT_FAILURE, {
        error: getErrorMessage(error),
      });
      return [];
    }
  }
}

function toChunks(events: readonly SegmentEvent[], maxCount: number): SegmentEvent[][] {
  const chunks: SegmentEvent[][] = [];
  let chunk: SegmentEvent[] = [];
  let length = 0;
  for (const event of events) {
    const eventLength = JSON.stringify(event).length;
    if (chunk.length === maxCount || length + eventLength > MAX_CHUNK_LENGTH) {
      chunk = [];
      length = 0;
    }
    if (chunk.length === 0) {
      chunks.push(chunk);
    }
    chunk.push(event);
    length += eventLength;
  }
  return chunks;
}

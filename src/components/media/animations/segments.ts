import {LOOP_MARKER, REGULAR_MARKER} from '@/constants/animationConstants';
import type {AnimationFile} from '@/platform/animation';

/** One playable stretch between two markers. */
export interface AnimationSegment {
  startFrame: number;
  endFrame: number;
  startMarkerTag: string;
  endMarkerTag: string;
  /** Both tags: "regular-slouch" leads into the state "slouch". */
  key: string;
  /** 0 to 1 */
  startFrameLocation: number;
  endFrameLocation: number;
}

/** The stretches of a file, by key. Of two with the same key the later one counts. */
export type MarkersData = ReadonlyMap<string, AnimationSegment>;

/** `findEnd` says which marker ends the stretch that starts at a marker. */
export function readSegments(
  {markers = [], op}: AnimationFile,
  findEnd: (startMarkerTag: string, index: number) => number,
): AnimationSegment[] {
  return markers.flatMap((start, index) => {
    const startMarkerTag = start.cm.toLowerCase();
    const end = markers[findEnd(startMarkerTag, index)];
    if (!end) {
      return [];
    }
    const endMarkerTag = end.cm.toLowerCase();
    return {
      startFrame: start.tm,
      endFrame: end.tm,
      startMarkerTag,
      endMarkerTag,
      key: `${startMarkerTag}-${endMarkerTag}`,
      startFrameLocation: start.tm / op,
      endFrameLocation: end.tm / op,
    };
  });
}

export const byKey = (segments: AnimationSegment[]): MarkersData =>
  new Map(segments.map(segment => [segment.key, segment]));

/**
 * The way from one state to another, through the rest pose, and into the loop where states have one.
 * What the file lacks is left out.
 */
export function prepare(
  markersData: MarkersData,
  from: string,
  to: string,
  {hasLoops}: {hasLoops: boolean},
): AnimationSegment[] {
  const wayOut = from === REGULAR_MARKER ? [] : [`${from}-${REGULAR_MARKER}`];
  const loop = hasLoops ? [`${LOOP_MARKER}-${to}`] : [];
  const wayIn = to === REGULAR_MARKER ? [] : [`${REGULAR_MARKER}-${to}`, ...loop];
  return [...wayOut, ...wayIn].flatMap(key => markersData.get(key) ?? []);
}

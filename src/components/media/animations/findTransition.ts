import {REGULAR_MARKER} from '@/constants/animationConstants';
import type {AnimationFile} from '@/platform/animation';
import {type AnimationSegment, byKey, prepare, readSegments} from './segments';

/** States stand between two "regular" markers: the way in ends at them, the way out starts there. */
export function loadMarkers(file: AnimationFile) {
  const segments = readSegments(file, (_, index) => index + 1);
  return {
    markersData: byKey(segments),
    /** The one state of a file that has no other. It answers to every name. */
    singleMarker: segments.length === 2 ? (segments[1]?.startMarkerTag ?? null) : null,
  };
}

/** What plays when another state is wanted, both in the caller's words. */
export function findTransition(
  {markersData, singleMarker}: ReturnType<typeof loadMarkers>,
  previous: string,
  wanted: string,
): AnimationSegment[] {
  const to = wanted.toLowerCase();
  const toState = (name: string) => (singleMarker && name !== REGULAR_MARKER ? singleMarker : name);
  // Called only after a change, so these names differed in case: the state plays again.
  const isSame = !singleMarker && previous === to;
  const from = isSame ? REGULAR_MARKER : toState(previous);
  return from === toState(to) ? [] : prepare(markersData, from, toState(to), {hasLoops: false});
}

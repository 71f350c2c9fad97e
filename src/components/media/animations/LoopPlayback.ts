import {LOOP_MARKER, REGULAR_MARKER} from '@/constants/animationConstants';
import type {AnimationFile, AnimationHandle} from '@/platform/animation';
import {type AnimationSegment, byKey, type MarkersData, prepare, readSegments} from './segments';

/** States stand as "regular", "loop", name: the way in runs over the marker of the loop. */
export function loadMarkers(file: AnimationFile) {
  const regular = file.markers?.find(({cm}) => cm.toLowerCase() === REGULAR_MARKER);
  return {
    markersData: byKey(
      readSegments(file, (tag, index) => index + (tag === REGULAR_MARKER ? 2 : 1)),
    ),
    /** The rest pose, 0 to 1. */
    regularStartProgress: regular ? regular.tm / file.op : 0,
  };
}

/** ms */
const SHORTEST_LOOP = 50;

interface View {
  /** null while nothing can be played yet. */
  readonly player: Pick<AnimationHandle, 'play' | 'pause'> | null;
  /** Shows a moment, 0 to 1; undefined while something plays, or rests at its end. */
  hold: (progress: number | undefined) => void;
  /** A way back to the rest pose, or into a state without a loop, has been played. */
  onFinish: () => void;
}

/**
 * Enters a state, repeats its loop until another state is wanted, and leaves it through the rest
 * pose. The latest wish counts: it cuts what plays.
 */
export class LoopPlayback {
  private queue: AnimationSegment[] = [];
  private isPlaying = false;
  private isPaused = false;
  private playedAt = 0;
  private marker: string;
  private markersData: MarkersData = new Map();
  private regularStartProgress = 0;

  constructor(
    private readonly view: View,
    file: AnimationFile,
    marker: string = REGULAR_MARKER,
  ) {
    this.marker = marker.toLowerCase();
    this.load(file);
  }

  /** The rest pose, or the first frame before the way into a state. */
  get restProgress(): number {
    return this.marker === REGULAR_MARKER ? this.regularStartProgress : 0;
  }

  /** Goes from the rest pose of a file into the wanted state; into the last one without a name. */
  start(file: AnimationFile, marker: string = this.marker): void {
    this.load(file);
    this.marker = marker.toLowerCase();
    this.prepareAndPlay(REGULAR_MARKER, this.marker);
  }

  changeMarker(marker: string | undefined): void {
    const next = marker?.toLowerCase();
    if (next !== undefined && next !== this.marker) {
      const last = this.marker;
      this.marker = next;
      this.prepareAndPlay(last, next);
    }
  }

  /** While nobody can see the animation. */
  pause(): void {
    this.isPaused = true;
    this.view.player?.pause();
  }

  /** Begins the present part anew: players can't go on within a part. */
  resume(): void {
    this.isPaused = false;
    if (this.isPlaying) {
      this.playNextSegment();
    }
  }

  handleAnimationLoaded(): void {
    if (!this.isPlaying) {
      this.playNextSegment();
    }
  }

  handleAnimationFinish(isCancelled: boolean): void {
    const [finished, ...rest] = this.queue;
    if (isCancelled || !this.isPlaying || !finished) {
      return;
    }
    if (rest.length > 0) {
      this.queue = rest;
      this.playNextSegment();
    } else if (finished.startMarkerTag === LOOP_MARKER) {
      // Androids whose user wants no animations end each part at once. Repeated, it would never rest.
      if (performance.now() - this.playedAt >= SHORTEST_LOOP) {
        this.playNextSegment();
      }
    } else {
      this.isPlaying = false;
      this.queue = [];
      this.view.onFinish();
    }
  }

  private load(file: AnimationFile): void {
    const {markersData, regularStartProgress} = loadMarkers(file);
    this.markersData = markersData;
    this.regularStartProgress = regularStartProgress;
  }

  private prepareAndPlay(from: string, to: string): void {
    this.queue = prepare(this.markersData, from, to, {hasLoops: true});
    this.isPlaying = false;
    if (this.queue.length === 0) {
      this.view.hold(this.restProgress);
    } else {
      this.playNextSegment();
    }
  }

  private playNextSegment(): void {
    const [next] = this.queue;
    const {player} = this.view;
    if (next && player) {
      this.isPlaying = true;
      this.view.hold(undefined);
      if (!this.isPaused) {
        this.playedAt = performance.now();
        player.play(Math.round(next.startFrame), Math.round(next.endFrame));
      }
    }
  }
}

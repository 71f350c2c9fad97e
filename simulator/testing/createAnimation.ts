import type {AnimationFile} from '@/platform/animation';

/** An animation without shapes. Markers are [frame, name]. */
export const createAnimation = (
  op: number,
  markers: readonly (readonly [frame: number, name: string])[] = [],
  fr = 25,
): AnimationFile => ({
  v: '5.9.0',
  fr,
  ip: 0,
  op,
  w: 100,
  h: 100,
  assets: [],
  layers: [],
  markers: markers.map(([tm, cm]) => ({tm, cm})),
});

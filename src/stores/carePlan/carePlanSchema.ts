import {boolean, fallback, type InferOutput, nullish, number, object, string} from 'valibot';
import {listOf} from '@/utils/shapes';

// The plan as the REST layer hands it over and as the phone keeps it. It tells how far the user is; what
// there is to do stands in the playlists.

const flag = () => fallback(boolean(), false);
const text = () => fallback(string(), '');

const part = {
  id: number(),
  code: text(),
  name: text(),
  /** Position within what it belongs to, from 1. */
  ordinal: number(),
  isCurrent: flag(),
  isDone: flag(),
};

const CarePlanPlaylistSchema = object(part);

const CarePlanBlockSchema = object({
  ...part,
  description: text(),
  playlists: fallback(listOf(CarePlanPlaylistSchema), []),
});

export const CarePlanSchema = object({
  id: number(),
  name: text(),
  isDone: flag(),
  isCurrent: flag(),
  dtStart: fallback(nullish(string()), null),
  /** The joint area decides the plan's name. */
  factors: fallback(object({jointArea: nullish(string())}), {}),
  blocks: fallback(listOf(CarePlanBlockSchema), []),
});

export type CarePlan = InferOutput<typeof CarePlanSchema>;
export type CarePlanBlock = InferOutput<typeof CarePlanBlockSchema>;
export type CarePlanPlaylist = InferOutput<typeof CarePlanPlaylistSchema>;

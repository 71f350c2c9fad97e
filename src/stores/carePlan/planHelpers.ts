import {format} from 'date-fns/format';
import type {
  EducationItemRecord,
  EducationRecord,
  ExerciseRecord,
  PlaylistRecord,
} from '@/database/playlistSchemas';
import {type AppLanguage, localeEnum} from '@/utils/languages';
import {sortByOrdinal} from '@/utils/lists';
import {validDate} from '@/utils/validDate';
import type {CarePlan} from './carePlanSchema';

export type PlaylistItem = ExerciseRecord | EducationRecord;

/** The item that a workout goes on with, as its pages get it. */
export interface NextPlaylistItem {
  playlistId: number;
  workoutId: number;
  title: string;
  playlistLength: number;
}

export const findOngoing = <Item extends {isDone: boolean}>(
  items: readonly Item[],
): Item | undefined => items.find(({isDone}) => isDone === false);

export const sortPlaylists = (playlists: readonly PlaylistRecord[]): PlaylistRecord[] =>
  sortByOrdinal(playlists).sort((a, b) => a.blockOrder - b.blockOrder);

export const sortPlan = (plan: CarePlan): CarePlan => ({
  ...plan,
  blocks: sortByOrdinal(plan.blocks).map(block => ({
    ...block,
    playlists: sortByOrdinal(block.playlists),
  })),
});

/** In the order in which the user does them; of two with the same ordinal the exercise comes first. */
export const getPlaylistItems = ({exercises, educations}: PlaylistRecord): PlaylistItem[] =>
  sortByOrdinal<PlaylistItem>([...exercises, ...educations]);

/** The pages of a lesson. */
export const getEducationItems = ({items}: EducationRecord): EducationItemRecord[] =>
  [...items].sort((a, b) => (a.ordinal ?? 0) - (b.ordinal ?? 0));

export function getNextPlaylistItem(
  playlists: readonly PlaylistRecord[],
): NextPlaylistItem | undefined {
  const playlist = findOngoing(playlists);
  const items = playlist ? getPlaylistItems(playlist) : [];
  const item = findOngoing(items);
  return (
    playlist &&
    item && {
      playlistId: playlist.id,
      workoutId: item.id,
      title: item.title,
      playlistLength: items.length,
    }
  );
}

/** Whether there is something to read or to watch, and nothing to repeat. */
export const isEducationalItem = (item: PlaylistItem): boolean =>
  !('reps' in item && item.reps && item.sets);

/** For example "03 May 2024"; empty for a date that can't be read. */
export function getFormattedStartDate(
  text: string | null | undefined,
  language: AppLanguage = 'en',
): string {
  const date = validDate(text);
  return date ? format(date, 'dd MMMM yyyy', {locale: localeEnum[language]}) : '';
}

/** How much of a plan lies before a playlist, when all blocks have as many playlists as this one. */
export const getProgressPercent = (
  blockOrdinal: number,
  playlistOrdinal: number,
  blocksInPlan: number,
  playlistsInBlock: number,
): number =>
  Math.round(
    (((blockOrdinal - 1) * playlistsInBlock + playlistOrdinal - 1) /
      (playlistsInBlock * blocksInPlan)) *
      100,
  );

import type {PlaylistRecord} from '@/database/playlistSchemas';

interface Item {
  id: number;
  isDone: boolean;
}

const keep = <Received extends Item>(received: Received[], known: readonly Item[] = []) =>
  received.map(item => ({
    ...item,
    isDone: item.isDone || known.some(({id, isDone}) => isDone && id === item.id),
  }));

/** The received playlists, in which everything stays done that is done on this phone. */
export const keepDone = (
  received: PlaylistRecord[],
  known: readonly PlaylistRecord[],
): PlaylistRecord[] =>
  keep(received, known).map(playlist => {
    const before = known.find(({id}) => id === playlist.id);
    return {
      ...playlist,
      exercises: keep(playlist.exercises, before?.exercises),
      educations: keep(playlist.educations, before?.educations),
    };
  });

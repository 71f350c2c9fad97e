import {openTestDatabase} from '@simulator/testing/openTestDatabase';
import {DBErrorType} from './DBError';
import {Playlist} from './Playlist';

const item = (id: number, ordinal: number) => ({
  id,
  ordinal,
  code: 'stretch',
  title: 'Stretch',
  desc: 'Slowly',
  isDone: false,
  durationSec: 600,
});

const create = (id: number, ordinal: number, changes = {}) => ({
  ...item(id, ordinal),
  blockId: 1,
  blockOrder: 1,
  educations: [],
  exercises: [],
  ...changes,
});

const ids = (playlists: readonly {id: number}[]) => playlists.map(({id}) => id);

let playlists: Playlist;

beforeEach(async () => {
  playlists = new Playlist(await openTestDatabase());
});

it('the playlists that are not done come in their order', () => {
  for (const playlist of [create(7, 2), create(8, 3), create(9, 1, {blockOrder: 2})]) {
    playlists.savePlaylist(playlist);
  }
  expect(ids(playlists.getUndonePlaylists())).toEqual([9, 7, 8]);
  playlists.savePlaylist({id: 7, isDone: true});
  expect(ids(playlists.getUndonePlaylists())).toEqual([9, 8]);
  playlists.savePlaylist({id: 7, isDone: false});
  expect(playlists.getUndonePlaylists()[1]).toEqual(create(7, 2));
  playlists.clearPlaylists();
  expect(playlists.getUndonePlaylists()).toEqual([]);
});

it('an item may lack what it can do without', () => {
  const film = {...item(1, 1), items: [{file: 'https://a/b.mp4'}], verbalInstructions: {}};
  playlists.savePlaylist(create(7, 1, {educations: [film], unknown: true}));
  const education = {...film, type: 'education_video'};
  expect(playlists.getUndonePlaylists()).toEqual([create(7, 1, {educations: [education]})]);
});

it('a playlist that lacks more is refused', () => {
  expect(() => playlists.savePlaylist({id: 7, title: 'Stretch'})).toThrow(
    expect.objectContaining({dbName: 'playlist', errorType: DBErrorType.DatabaseInsertFailed}),
  );
});

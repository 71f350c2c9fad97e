import {existsSync} from 'node:fs';
import {createConfiguration} from './assessment/configuration.ts';
import {createPlaylist} from './playlists.ts';

const MEDIA = 'media:';

/** Files of the media folder whose addresses stand anywhere in an answer. */
const listMedia = (answer: unknown): string[] => {
  const files = new Set<string>();
  JSON.stringify(answer, (_, value) => {
    if (typeof value === 'string' && value.startsWith(MEDIA)) {
      files.add(value.slice(MEDIA.length));
    }
    return value;
  });
  return [...files];
};

const playlists = (['en', 'es'] as const).flatMap(language =>
  [0, 1, 2].map(position =>
    createPlaylist(
      {id: position, blockId: 1, block: 0, ordinal: 1, position, doneItems: new Set()},
      {language, toUrl: file => MEDIA + file},
    ),
  ),
);
const tests = createConfiguration(`${MEDIA}assessment`, ['SINGLE_LEG_SQUAT', 'CMJ']);

test.each([
  ['playlists', playlists],
  ['tests of the assessment', tests],
])('all media of the %s are there', (_, answer) => {
  const media = listMedia(answer);
  expect(media.length).toBeGreaterThan(20);
  expect(media.filter(file => !existsSync(`simulator/media/${file}`))).toEqual([]);
});

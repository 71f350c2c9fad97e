import {extractUrls} from '@/utils/extractUrls';
import {getFormattedStartDate, getProgressPercent} from './planHelpers';

test.each([
  [2, 3, 4, 5, 35],
  [1, 2, 4, 2, 13],
  [1, 1, 4, 3, 0],
])(
  'block %d, playlist %d of %d blocks with %d playlists: %d percent',
  (block, playlist, blocks, playlists, percent) => {
    expect(getProgressPercent(block, playlist, blocks, playlists)).toBe(percent);
  },
);

test('the start of a plan is written in the user’s language, in every form that comes', () => {
  expect(getFormattedStartDate('2024-05-03T00:00:00')).toBe('03 May 2024');
  expect(getFormattedStartDate('3 May 2024', 'es')).toBe('03 mayo 2024');
  expect([getFormattedStartDate(''), getFormattedStartDate('soon')]).toEqual(['', '']);
});

test('addresses are found wherever they stand', () => {
  const film = 'http://127.0.0.1:4000/media/lesson.mp4';
  const item = {items: [{file: film, text: 'See https://www.example.org/back-pain, or not'}]};
  expect(extractUrls(item)).toEqual([film, 'https://www.example.org/back-pain']);
});

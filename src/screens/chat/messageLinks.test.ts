import {findLinks} from './messageLinks';

test.each([
  ['velmo-msk://settings/mysensor', ['velmo-msk://settings/mysensor']],
  ['Open velmo-msk://home', []],
  ['velmo-msk://home.', []],
  ['https://example.org/a', ['https://example.org/a']],
  [
    'See (www.example.org/a?b=1), and http://b.org!',
    ['https://www.example.org/a?b=1', 'http://b.org'],
  ],
  ['No link: example, 3:30', []],
  ['Awww...thanks', []],
])('%s', (text, links) => {
  const parts = findLinks(text);
  expect(parts.flatMap(({link}) => link ?? [])).toEqual(links);
  expect(parts.map(part => part.text).join('')).toBe(text);
});

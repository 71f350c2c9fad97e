import {emptyEntry, typeNumber} from './PhoneEntry';

test('an area code that the user corrects takes every digit', () => {
  let entry = emptyEntry('US');
  const shown = ['(416) 5', '(416', '(41', '(415', '(415) 5'].map(text => {
    entry = typeNumber(entry, text);
    return entry.number;
  });
  expect(shown).toEqual(['(416) 5', '(416', '(41', '(415)', '(415) 5']);
});

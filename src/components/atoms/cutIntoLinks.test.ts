/*
 * Checks how a sentence is cut at its option values, one table row per rule. The rows cover plain
 * cutting, values that overlap or repeat, values with pattern characters, and values that must be
 * ignored.
 */
import {cutIntoLinks} from './cutIntoLinks';

it.each([
  {
    name: 'keeps the text around the values',
    text: 'I accept the terms and the policy.',
    options: {policy: 'policy', terms: 'terms'},
    parts: ['I accept the ', 'terms:terms', ' and the ', 'policy:policy', '.'],
  },
  {
    name: 'takes the first fitting option, not the longest value',
    text: 'a terms of use b',
    options: {terms: 'terms', use: 'terms of use'},
    parts: ['a ', 'terms:terms', ' of use b'],
  },
  {
    name: 'names every copy of a value after its first option',
    text: 'one and one',
    options: {first: 'one', second: 'one'},
    parts: ['first:one', ' and ', 'first:one'],
  },
  {
    name: 'reads pattern characters as themselves',
    text: 'Call +1 (415) 555.2671*',
    options: {phone: '+1 (415) 555.2671*', dot: '.'},
    parts: ['Call ', 'phone:+1 (415) 555.2671*'],
  },
  {
    name: 'passes over empty, numeric and absent values',
    text: 'Wait 5 seconds',
    options: {empty: '', count: 5, other: 'minutes'},
    parts: ['Wait 5 seconds'],
  },
])('$name', ({text, options, parts}) => {
  const cut = cutIntoLinks(text, options);
  // Flattens each part to one string, `option:text` for a link and the bare text otherwise. A
  // single comparison thus proves the order, the cuts and the option names together.
  expect(cut.map(part => (part.option ? `${part.option}:${part.text}` : part.text))).toEqual(parts);
});

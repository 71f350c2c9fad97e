import {readFileSync} from 'node:fs';
import {join} from 'node:path';
import defaults from './defaults.json';

it('has a line for every setting in the example that a new build starts from', () => {
  const example = readFileSync(join(__dirname, '../../../.env.example'), 'utf8');
  const names = example.match(/^\w+(?==)/gm);

  expect(names).toEqual(expect.arrayContaining(Object.keys(defaults)));
});

import {readFileSync} from 'node:fs';
import {join} from 'node:path';
import defaults from './defaults.json';

it('has a line for every setting in the example that a new build starts from', () => {
  const example = readFileSync(join(__dirname, '../../../.env.example'), 'utf8');
  const names = example.match(/^\w+(?==)/gm);

  expect(names).toEqual(expect.arrayContaining(Object.keys(defaults)));
});

it('builds no mix of both brands when the name of one is mistyped', async () => {
  jest.replaceProperty(process, 'env', {...process.env, APP_BRAND: 'kindra'});
  await expect(import('@/../app.config')).rejects.toThrow('has to be orvello or razareruvad');
});

import {readFileSync} from 'node:fs';
import {join} from 'node:path';
import {parseEnvFiles} from '@expo/env';
import defaults from './defaults.json';

const EXAMPLE = join(__dirname, '../../../.env.example');

beforeEach(() => jest.resetModules());

it('has a line for every setting in the example that a new build starts from', () => {
  const example = readFileSync(EXAMPLE, 'utf8').replace(/^APP_ENV=/m, 'ENV=');
  const names = example.match(/^\w+(?==)/gm);

  expect(names).toEqual(expect.arrayContaining(Object.keys(defaults)));
});

it('builds from a copy of the example, whose empty lines count as nothing', async () => {
  // Expo's own reader refuses some names.
  const {env} = parseEnvFiles([EXAMPLE], {systemEnv: {}});
  jest.replaceProperty(process, 'env', {...process.env, ...env});
  const {default: createConfig} = await import('@/../app.config');
  const config = createConfig();

  expect(config.extra?.settings).toEqual(defaults);
  expect(config.ios?.googleServicesFile).toBeUndefined();
});

it('builds no mix of both brands when the name of one is mistyped', async () => {
  jest.replaceProperty(process, 'env', {...process.env, APP_BRAND: 'kindra'});
  await expect(import('@/../app.config')).rejects.toThrow('has to be orvello or razareruvad');
});

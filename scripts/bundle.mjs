// Makes the release bundles: Hermes for Android and iOS in both brands, and the browser build,
// which serves both brands by itself. Everything lands in dist/.
import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {rm} from 'node:fs/promises';

const BUNDLES = {
  orvello: {brand: 'orvello', platforms: ['android', 'ios']},
  razareruvad: {brand: 'razareruvad', platforms: ['android', 'ios']},
  web: {brand: 'orvello', platforms: ['web']},
};

const wanted = process.argv.slice(2);
const names = wanted.length > 0 ? wanted : Object.keys(BUNDLES);

const exportBundle = async name => {
  const {brand, platforms} = BUNDLES[name];
  const folder = `dist/${name}`;
  await rm(folder, {recursive: true, force: true});
  const options = platforms.flatMap(platform => ['--platform', platform]);
  if (!platforms.includes('web')) {
    // What makes crash reports readable goes into a file of its own, as in the builds for phones.
    options.push('--source-maps');
  }
  const expo = spawn('expo', ['export', ...options, '--output-dir', folder], {
    env: {...process.env, APP_BRAND: brand, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1'},
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  const [code] = await once(expo, 'exit');
  if (code !== 0) {
    throw new Error(`The bundle "${name}" could not be made.`);
  }
};

// One after the other: each already uses every processor core.
for (const name of names) {
  await exportBundle(name);
}

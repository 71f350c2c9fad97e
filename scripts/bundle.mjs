// Makes the release bundles: Hermes for Android and iOS, and the browser build. Each serves both brands by
// itself. Everything lands in dist/. Beside the bytecode for phones lies the text that it was made from,
// which `npm run phones` runs.
import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {glob, readFile, rm, writeFile} from 'node:fs/promises';
import {compileHermesArtifactsAsync} from '@expo/metro-config/build/serializer/hermesArtifacts.js';

const BUNDLES = {
  phones: ['android', 'ios'],
  web: ['web'],
};

const wanted = process.argv.slice(2);
const names = wanted.length > 0 ? wanted : Object.keys(BUNDLES);

/** The step that Expo itself would do, without a trace of the text. */
const compile = async file => {
  const artifacts = await Promise.all(
    [
      {type: 'js', filename: file, originFilename: file, metadata: {}},
      // What makes crash reports readable goes into a file of its own, as in the builds for phones.
      {type: 'map', filename: `${file}.map`},
    ].map(async artifact => ({...artifact, source: await readFile(artifact.filename, 'utf8')})),
  );
  await compileHermesArtifactsAsync(process.cwd(), artifacts);
  await Promise.all(artifacts.map(({filename, source}) => writeFile(filename, source)));
};

/** Bytecode takes one core, so the next export goes on meanwhile. */
const compilations = [];

const exportBundle = async name => {
  const platforms = BUNDLES[name];
  const folder = `dist/${name}`;
  await rm(folder, {recursive: true, force: true});
  const options = platforms.flatMap(platform => ['--platform', platform]);
  const isForPhones = name === 'phones';
  if (isForPhones) {
    options.push('--source-maps', '--no-bytecode');
  }
  const command = ['node_modules/expo/bin/cli', 'export', ...options, '--output-dir', folder];
  const expo = spawn(process.execPath, command, {
    env: {...process.env, EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1', CI: '1'},
    stdio: ['ignore', 'inherit', 'inherit'],
  });
  const [code] = await once(expo, 'exit');
  if (code !== 0) {
    throw new Error(`The bundle "${name}" could not be made.`);
  }
  if (isForPhones) {
    for await (const file of glob(`${folder}/_expo/static/js/*/*.js`)) {
      compilations.push(compile(file));
    }
  }
};

// One after the other: each already uses every processor core.
for (const name of names) {
  await exportBundle(name);
}
await Promise.all(compilations);

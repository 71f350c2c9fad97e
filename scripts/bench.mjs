// Measures how long a user waits for the app's first screen, and how much JavaScript that screen
// needs, beside an empty Expo app of the same versions. Prints the size of the phone bundles, too.
// "--built" measures what lies in dist/ already.
import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {
  cp,
  glob,
  mkdir,
  mkdtemp,
  readFile,
  realpath,
  rm,
  stat,
  symlink,
  writeFile,
} from 'node:fs/promises';
import {createServer} from 'node:http';
import {tmpdir} from 'node:os';
import {join, sep} from 'node:path';

const ROUNDS = 15;
const AIM = 1.5;
/** ms; as long as the splash animation plays in the app */
const SPLASH_DURATION = 5500;

const SCREENS = [
  {name: 'Empty app', app: 'empty', shows: '[dir]'},
  {name: 'First screen (the splash)', app: 'app', shows: '[role=img] svg path', aim: AIM},
  // It loads behind the splash. This is the moment at which it could stand there without one.
  {name: 'Sign-in, had no splash to play', app: 'app', shows: '[role=button]', skipsSplash: true},
];

const work = await mkdtemp(join(tmpdir(), 'bench-'));

const run = async (command, args, options) => {
  const child = spawn(command, args, {stdio: ['ignore', 'ignore', 'inherit'], ...options});
  const [code] = await once(child, 'exit');
  if (code !== 0) {
    throw new Error(`${command} ${args.join(' ')} failed.`);
  }
};

const buildEmptyApp = async () => {
  const folder = join(work, 'source');
  const modules = await realpath('node_modules');
  const {dependencies} = JSON.parse(await readFile('package.json', 'utf8'));
  const files = {
    'package.json': JSON.stringify({name: 'empty', main: 'index.js', dependencies}),
    'app.json': JSON.stringify({expo: {name: 'empty', slug: 'empty', web: {bundler: 'metro'}}}),
    'index.js': `
      import {registerRootComponent} from 'expo';
      import {createElement} from 'react';
      import {Text} from 'react-native';
      registerRootComponent(() => createElement(Text, null, 'Hello'));`,
    'metro.config.js': `
      const config = require('expo/metro-config').getDefaultConfig(__dirname);
      config.watchFolders = [${JSON.stringify(modules)}];
      module.exports = config;`,
  };
  await mkdir(folder);
  await symlink(modules, join(folder, 'node_modules'));
  for (const [name, text] of Object.entries(files)) {
    await writeFile(join(folder, name), text);
  }
  await run('expo', ['export', '--platform', 'web', '--output-dir', join(work, 'empty')], {
    cwd: folder,
    env: {...process.env, CI: '1', EXPO_OFFLINE: '1', EXPO_NO_TELEMETRY: '1'},
  });
};

/** Runs in the page: reports when the wanted element has been painted, and the scripts loaded by then. */
const watch = (reportTo, splashDuration) => {
  const {shows, skipsSplash} = JSON.parse(new URLSearchParams(window.location.search).get('bench'));
  if (skipsSplash) {
    const wait = window.setTimeout;
    window.setTimeout = (next, delay, ...values) =>
      wait(next, delay === splashDuration ? 0 : delay, ...values);
  }
  const report = () => {
    const time = performance.now();
    const scripts = performance.getEntriesByType('resource').filter(({name}) => /\.js$/.test(name));
    const size = scripts.reduce((sum, {decodedBodySize}) => sum + decodedBodySize, 0);
    navigator.sendBeacon(reportTo, JSON.stringify({time, size}));
  };
  const look = () =>
    requestAnimationFrame(document.querySelector(`#root ${shows}`) ? report : look);
  look();
};

const listen = async server => {
  await once(server.listen(0), 'listening');
  return `http://localhost:${server.address().port}`;
};

let receive = () => {};
const results = createServer(async (request, response) => {
  receive(JSON.parse(Buffer.concat(await request.toArray()).toString()));
  response.end();
});

const prepare = async (folder, reportTo) => {
  const page = join(work, folder, 'index.html');
  const script = `<script>(${watch})(${JSON.stringify(reportTo)}, ${SPLASH_DURATION})</script>`;
  await writeFile(page, (await readFile(page, 'utf8')).replace('<head>', `<head>${script}`));
};

/** A browser of its own each time, with nothing cached and nobody attached: a debugger slows scripts down. */
const openOnce = async (address, screen) => {
  const profile = await mkdtemp(join(work, 'browser-'));
  const result = new Promise(resolve => {
    receive = resolve;
  });
  const browser = spawn(
    process.env.CHROMIUM ?? 'chromium',
    [
      '--headless=new',
      '--no-sandbox',
      '--no-first-run',
      '--window-size=375,778',
      `--user-data-dir=${profile}`,
      `${address}/phone?bench=${encodeURIComponent(JSON.stringify(screen))}`,
    ],
    {stdio: 'ignore'},
  );
  const measured = await result;
  browser.kill();
  await once(browser, 'exit');
  return measured;
};

const measure = async () => {
  const reportTo = await listen(results);
  await Promise.all([prepare('app', reportTo), prepare('empty', reportTo)]);
  process.env.APP_BUILD = join(work, 'app');
  const {createSimulatorServer} = await import('../simulator/server/server.ts');
  const {sendFile} = await import('../simulator/server/app.ts');
  const addresses = {
    app: await listen(createSimulatorServer()),
    empty: await listen(
      createServer(({url}, response) => {
        const path = url.split('?')[0];
        sendFile(join(work, 'empty'), path === '/phone' ? 'index.html' : path, response);
      }),
    ),
  };
  const fastest = new Map();
  for (let round = 0; round < ROUNDS; round += 1) {
    // In turns, so that a busy moment of the machine meets them all.
    for (const screen of SCREENS) {
      const result = await openOnce(addresses[screen.app], screen);
      const best = fastest.get(screen);
      fastest.set(screen, best && best.time < result.time ? best : result);
    }
  }
  return fastest;
};

const inMegabytes = bytes => `${(bytes / 1e6).toFixed(2)} MB`;

const printScreens = fastest => {
  const empty = fastest.get(SCREENS[0]);
  console.log(`\nFastest of ${ROUNDS} starts in the browser; other work on the machine only adds.`);
  for (const [{name, aim}, {time, size}] of fastest) {
    const times = value => `${value.toFixed(2)} times`;
    console.log(
      `${name.padEnd(32)}${time.toFixed(0).padStart(5)} ms  ${times(time / empty.time)}`,
      `  ${inMegabytes(size)} of JavaScript  ${times(size / empty.size)}`,
      aim ? `  (aim: below ${aim} times the time)` : '',
    );
  }
};

const printPhoneBundles = async () => {
  console.log('\nPhone bundles');
  for await (const file of glob('dist/{orvello,razareruvad}/_expo/static/js/*/*.hbc')) {
    const [, brand, , , , system] = file.split(sep);
    console.log(`${`${brand}, ${system}`.padEnd(32)}${inMegabytes((await stat(file)).size)}`);
  }
};

try {
  if (!process.argv.includes('--built')) {
    await run('node', ['scripts/bundle.mjs']);
  }
  await cp('dist/web', join(work, 'app'), {recursive: true});
  await buildEmptyApp();
  printScreens(await measure());
  await printPhoneBundles();
} finally {
  await rm(work, {recursive: true, force: true, maxRetries: 5, retryDelay: 200});
}
process.exit();

// Counts the modules that run on Android before the app's first screen. Measures how long a user waits
// for that screen, and how much JavaScript it needs, beside an empty Expo app of the same versions. Then
// how long the database takes for three days of a sensor, and how long they take to become totals, beside
// SQLite alone. Prints how smoothly the posture home runs, the size of the phone bundles and what fills
// them, too. All of it takes six minutes on a quiet machine. "--built" measures what lies in dist/ already,
// "--days" only those three days.
import {execFile, spawn} from 'node:child_process';
import {once} from 'node:events';
import {cp, mkdir, mkdtemp, readFile, realpath, rm, symlink, writeFile} from 'node:fs/promises';
import {createServer} from 'node:http';
import {tmpdir} from 'node:os';
import {join, resolve} from 'node:path';
import {setTimeout as sleep} from 'node:timers/promises';
import {promisify} from 'node:util';
import {printModulesBeforeSplash} from './bench/modulesBeforeSplash.mjs';
import {inMegabytes, printPhoneBundles} from './bench/phoneBundles.mjs';

const ROUNDS = 12;
/** The browser keeps compiled code from the third start on. */
const STARTS_BEFORE_COMPILED = 4;
/** ms; so long it may take to write that code down */
const TIME_TO_KEEP_CODE = 700;
/** Times the empty app's. */
const AIM = 1.5;
/** ms; a page that has failed never reports */
const REPORT_TIMEOUT = 120_000;
/** ms; as long as the splash animation plays in the app */
const SPLASH_DURATION = 5500;

/** Times SQLite alone. */
const DATABASE_AIMS = {Node: 2, Chromium: 5};
const POSTURE_AIMS = {Node: 5, Chromium: 5};

const SCREENS = [
  {name: 'Empty app', app: 'empty', shows: '[dir]'},
  {name: 'First screen: the splash', app: 'app', shows: '[role=img] svg path'},
  // It loads behind the splash. This is when it could stand there if no splash had been asked for.
  {name: 'Sign-in, if no splash played', app: 'app', shows: '[role=button]', skipsSplash: true},
];

const work = await mkdtemp(join(tmpdir(), 'bench-'));

const run = async (command, args, options) => {
  const child = spawn(command, args, {stdio: ['ignore', 'ignore', 'inherit'], ...options});
  const [code] = await once(child, 'exit');
  if (code !== 0) {
    throw new Error(`${command} ${args.join(' ')} failed.`);
  }
};

/** An app of one file, which may use the modules of this one. */
const buildSmallApp = async (name, code) => {
  const folder = join(work, `source-${name}`);
  const modules = await realpath('node_modules');
  const {dependencies} = JSON.parse(await readFile('package.json', 'utf8'));
  const files = {
    'package.json': JSON.stringify({name, main: 'index.js', dependencies}),
    'app.json': JSON.stringify({expo: {name, slug: name, web: {bundler: 'metro'}}}),
    'tsconfig.json': JSON.stringify({compilerOptions: {paths: {'@/*': [resolve('src/*')]}}}),
    'index.js': code,
    'metro.config.js': `
      const config = require('expo/metro-config').getDefaultConfig(__dirname);
      config.watchFolders = ${JSON.stringify([modules, resolve('src'), resolve('scripts')])};
      config.resolver.assetExts.push('wasm');
      module.exports = config;`,
  };
  await mkdir(folder);
  await symlink(modules, join(folder, 'node_modules'));
  for (const [name, text] of Object.entries(files)) {
    await writeFile(join(folder, name), text);
  }
  await run('expo', ['export', '--platform', 'web', '--output-dir', join(work, name)], {
    cwd: folder,
    env: {
      ...process.env,
      CI: '1',
      EXPO_OFFLINE: '1',
      EXPO_NO_TELEMETRY: '1',
      // As in the app's own metro.config.js.
      EXPO_UNSTABLE_METRO_OPTIMIZE_GRAPH: 'true',
      EXPO_UNSTABLE_TREE_SHAKING: 'true',
    },
  });
};

const buildEmptyApp = () =>
  buildSmallApp(
    'empty',
    `import {registerRootComponent} from 'expo';
    import {createElement} from 'react';
    import {Text} from 'react-native';
    registerRootComponent(() => createElement(Text, null, 'Hello'));`,
  );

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

/** A browser of its own each time, and nobody attached to it: a debugger slows scripts down. */
const openOnce = async (url, profile) => {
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
      url,
    ],
    {stdio: 'ignore'},
  );
  const measured = await Promise.race([result, sleep(REPORT_TIMEOUT)]);
  await sleep(TIME_TO_KEEP_CODE);
  browser.kill();
  await once(browser, 'exit');
  if (!measured || measured.error) {
    throw new Error(`${url} has failed: ${measured?.error ?? 'it never reported'}`);
  }
  return measured;
};

const serveSmallApp = async name => {
  const {sendFile} = await import('../simulator/server/app.ts');
  const server = createServer(({url}, response) => {
    const path = url.split('?')[0];
    response.setHeader('Cache-Control', 'max-age=60');
    sendFile(join(work, name), path === '/phone' ? 'index.html' : path, response);
  });
  return listen(server);
};

const startServers = async () => {
  const reportTo = await listen(results);
  await Promise.all([prepare('app', reportTo), prepare('empty', reportTo)]);
  // The servers read it when they load.
  process.env.APP_BUILD = join(work, 'app');
  const {createSimulatorServer} = await import('../simulator/server/server.ts');
  return {app: await listen(createSimulatorServer()), empty: await serveSmallApp('empty')};
};

/** The fastest start on each screen: other work on the machine only adds to the time. */
const measure = async (addresses, {isCompiled}) => {
  const createProfile = () => mkdtemp(join(work, 'browser-'));
  const profiles = await Promise.all(SCREENS.map(createProfile));
  const starts = SCREENS.map(() => []);
  // In turns, so that a busy moment of the machine meets them all.
  for (let round = isCompiled ? -STARTS_BEFORE_COMPILED : 0; round < ROUNDS; round += 1) {
    for (const [index, screen] of SCREENS.entries()) {
      const profile = isCompiled ? profiles[index] : await createProfile();
      const query = encodeURIComponent(JSON.stringify(screen));
      const start = await openOnce(`${addresses[screen.app]}/phone?bench=${query}`, profile);
      if (round >= 0) {
        starts[index].push(start);
      }
    }
  }
  return starts.map(([first, ...others]) =>
    others.reduce((best, start) => (start.time < best.time ? start : best), first),
  );
};

const printScreens = (title, results) => {
  console.log(`\n${title}`);
  const [empty] = results;
  for (const [index, {time, size}] of results.entries()) {
    const ratios = [time / empty.time, size / empty.size].map(ratio => `${ratio.toFixed(2)} times`);
    console.log(
      `  ${SCREENS[index].name.padEnd(30)}${time.toFixed(0).padStart(5)} ms, ${ratios[0]}`,
      `  ${inMegabytes(size)} of JavaScript, ${ratios[1]}`,
    );
  }
};

const measureDatabaseInNode = async () => {
  const script = [
    '--experimental-transform-types',
    '--no-warnings',
    'scripts/bench/databaseInNode.mjs',
  ];
  return JSON.parse((await promisify(execFile)('node', script)).stdout);
};

const measurePostureInNode = async () => {
  const result = join(work, 'posture.json');
  await run('jest', ['--config', 'scripts/bench/jest.config.js', '--silent', '--forceExit'], {
    stdio: 'ignore',
    env: {...process.env, BENCH_RESULT: result},
  });
  return JSON.parse(await readFile(result, 'utf8'));
};

/** The file in scripts/bench exports the measurement. */
const measureInChromium = async (file, measurement) => {
  const reportTo = `http://localhost:${results.address().port}`;
  await buildSmallApp(
    file,
    `import {${measurement}} from ${JSON.stringify(resolve('scripts/bench', file))};
    const report = result =>
      navigator.sendBeacon(${JSON.stringify(reportTo)}, JSON.stringify(result));
    ${measurement}().then(report, error => report({error: String(error)}));`,
  );
  return openOnce(`${await serveSmallApp(file)}/phone`, join(work, `${file}-browser`));
};

const printSpeeds = (title, speeds, aims) => {
  console.log(`\n${title}`);
  for (const [engine, {app, plain, longestBlock}] of Object.entries(speeds)) {
    console.log(
      `  ${engine.padEnd(30)}${app.toFixed(0).padStart(5)} ms,`,
      `${(app / plain).toFixed(2)} times SQLite alone (aim: below ${aims[engine]})`,
      ...(longestBlock ? [`and never more than ${longestBlock.toFixed(0)} ms at a time`] : []),
    );
  }
};

const printDays = async () => {
  printSpeeds(
    'Three days of a sensor, written to the database and read back',
    {
      Node: await measureDatabaseInNode(),
      Chromium: await measureInChromium('databaseSpeed', 'measureDatabase'),
    },
    DATABASE_AIMS,
  );
  printSpeeds(
    'The same from the first packet to the last total',
    {
      Node: await measurePostureInNode(),
      Chromium: await measureInChromium('postureSpeed', 'measurePosture'),
    },
    POSTURE_AIMS,
  );
};

const printScreensOfApp = async () => {
  await cp('dist/web', join(work, 'app'), {recursive: true});
  await buildEmptyApp();
  const addresses = await startServers();
  printScreens(
    `Starts with compiled code, as phones have it (aim for the first screen: below ${AIM} times)`,
    await measure(addresses, {isCompiled: true}),
  );
  printScreens(
    'The very first visit in a browser, which compiles first',
    await measure(addresses, {isCompiled: false}),
  );
};

try {
  if (process.argv.includes('--days')) {
    await listen(results);
    await printDays();
  } else {
    if (!process.argv.includes('--built')) {
      await run('node', ['scripts/bundle.mjs']);
    }
    await printModulesBeforeSplash();
    await printScreensOfApp();
    await run('node', ['scripts/bench/postureHome.mjs'], {stdio: 'inherit'});
    await printDays();
    await printPhoneBundles();
  }
} finally {
  await rm(work, {recursive: true, force: true, maxRetries: 5, retryDelay: 200});
}
process.exit();

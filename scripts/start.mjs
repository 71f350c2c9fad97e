// Starts the app in the browser: the bundler, and the simulated world that it lives in.
import {spawn} from 'node:child_process';
import {createServer} from 'node:http';
import {setTimeout as sleep} from 'node:timers/promises';

/** Whether a server can be reached there: ports are taken, and browsers and `fetch` refuse some, such as 4190. */
const isUsable = port =>
  new Promise(resolve => {
    const probe = createServer((_, response) => response.end());
    probe.once('error', () => resolve(false));
    probe.listen(port, async () => {
      const isReached = await fetch(`http://localhost:${port}`).then(
        () => true,
        () => false,
      );
      probe.close(() => resolve(isReached));
    });
  });

const findPort = async wanted => ((await isUsable(wanted)) ? wanted : findPort(wanted + 1));

const port = await findPort(Number(process.env.PORT ?? 4000));
const bundlerPort = await findPort(Number(process.env.BUNDLER_PORT ?? 8081));
const world = `http://localhost:${port}`;

const env = {
  ...process.env,
  PORT: String(port),
  BUNDLER_PORT: String(bundlerPort),
  EXPO_OFFLINE: '1',
  // Nobody debugs a phone here, and the tools for that would be downloaded.
  EXPO_UNSTABLE_HEADLESS: '1',
  EXPO_NO_TELEMETRY: '1',
};

const children = [];

const stop = code => {
  for (const child of children) {
    child.kill();
  }
  process.exit(code);
};

/** Starts a process that stays quiet until `show` is called. */
const run = (...command) => {
  const child = spawn(process.execPath, command, {env, stdio: ['ignore', 'pipe', 'pipe']});
  const outputs = [
    [child.stdout, process.stdout],
    [child.stderr, process.stderr],
  ];
  let said = '';
  const keep = text => {
    said += text;
  };
  for (const [output] of outputs) {
    output.on('data', keep);
  }
  // Neither is of use without the other.
  child.once('exit', code => {
    console.error(`${said}\n"${command.join(' ')}" ended.`);
    stop(code || 1);
  });
  children.push(child);
  const show = () => {
    for (const [from, to] of outputs) {
      from.off('data', keep);
      from.pipe(to);
    }
  };
  return {show, showPast: () => console.error(said)};
};

/** The simulator's answer while nobody listens behind it. */
const BAD_GATEWAY = 502;

const ask = async path => {
  try {
    const response = await fetch(new URL(path, world));
    return {status: response.status, text: await response.text()};
  } catch {
    return {status: BAD_GATEWAY, text: ''};
  }
};

process.on('SIGINT', () => stop(0));
process.on('SIGTERM', () => stop(0));

console.log('Building the app. The first time takes a minute.');
const bundler = run('node_modules/expo/bin/cli', 'start', '--port', String(bundlerPort));
const simulator = run(
  '--disable-warning=ExperimentalWarning',
  '--disable-warning=MODULE_TYPELESS_PACKAGE_JSON',
  'simulator/server/main.ts',
);

let page = await ask('/phone');
while (page.status === BAD_GATEWAY) {
  await sleep(200);
  page = await ask('/phone');
}
// The bundler builds the app when somebody asks for its script.
const [, script] = page.text.match(/<script src="([^"]+)"/) ?? [];
const app = script ? await ask(script.replaceAll('&amp;', '&')) : page;
if (!script || app.status !== 200) {
  bundler.showPast();
  console.error('\nThe app could not be built.');
  stop(1);
}
bundler.show();
simulator.show();
console.log(`\n  The app runs at ${world}\n  Ctrl-C ends it.\n`);

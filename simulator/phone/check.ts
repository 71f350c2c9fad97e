// Runs the release bundles that `npm run bundle` has made with only what phones have: in a bare context
// of Node, or in the phones' own engine where HERMES names its program. An error that the app reports
// fails the check. Two numbers name the first and the last of some journeys in which the phones interrupt
// the app at random.
import {spawn} from 'node:child_process';
import {once} from 'node:events';
import {fileURLToPath} from 'node:url';

const numbers = process.argv.slice(2);
/** ms; an app that hangs would never end by itself */
const TIME_LIMIT = 300_000;
const SCRIPT = fileURLToPath(new URL('runBundle.ts', import.meta.url));

/** Resolves with whether all went well. */
const run = async (brand: string, os: string): Promise<boolean> => {
  const phone = spawn(process.execPath, [...process.execArgv, SCRIPT, brand, os, ...numbers], {
    stdio: 'inherit',
    timeout: numbers.length > 0 ? 0 : TIME_LIMIT,
    killSignal: 'SIGKILL',
    env: {...process.env, TZ: 'UTC'},
  });
  const [code, signal] = await once(phone, 'exit');
  if (signal) {
    console.log(`✗ ${brand}, ${os}: took longer than ${TIME_LIMIT / 1000} s`);
  }
  return code === 0;
};

const results = await Promise.all(
  ['orvello', 'razareruvad'].flatMap(brand => ['android', 'ios'].map(os => run(brand, os))),
);
process.exit(results.includes(false) ? 1 : 0);

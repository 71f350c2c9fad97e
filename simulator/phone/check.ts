// Runs the release bundles that `npm run bundle` has made with only what phones have: in a bare context
// of Node, or in the phones' own engine where HERMES names its program. An error that the app reports
// fails the check.
import {execFile} from 'node:child_process';
import {fileURLToPath} from 'node:url';

/** ms; an app that hangs would never end by itself */
const TIME_LIMIT = 300_000;
const SCRIPT = fileURLToPath(new URL('runBundle.ts', import.meta.url));

/** Resolves with whether all went well. */
const run = (brand: string, os: string): Promise<boolean> =>
  new Promise(resolve => {
    const options = {
      timeout: TIME_LIMIT,
      killSignal: 'SIGKILL',
      env: {...process.env, TZ: 'UTC'},
    } as const;
    execFile(
      process.execPath,
      [...process.execArgv, SCRIPT, brand, os],
      options,
      (error, output, complaints) => {
        console.log(`${brand}, ${os}\n${output}${complaints}`);
        if (error?.killed) {
          console.log(`  ✗ It took longer than ${TIME_LIMIT / 1000} s.`);
        }
        resolve(!error);
      },
    );
  });

const results = await Promise.all(
  ['orvello', 'razareruvad'].flatMap(brand => ['android', 'ios'].map(os => run(brand, os))),
);
process.exit(results.includes(false) ? 1 : 0);

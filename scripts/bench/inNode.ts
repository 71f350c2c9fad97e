/*
 * Runs the posture measurement inside Jest and hands over its result as JSON.
 */
import {writeFileSync} from 'node:fs';
import {measurePosture} from './postureSpeed';

test('writes what it has measured to the file that BENCH_RESULT names', async () => {
  writeFileSync(process.env.BENCH_RESULT ?? '/dev/stdout', JSON.stringify(await measurePosture()));
}, 120_000);

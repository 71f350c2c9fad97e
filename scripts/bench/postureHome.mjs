// How smoothly the posture home runs on a slow phone while somebody wears the sensor: the browser's
// processor is slowed down, the wearer slouches and sits up again, and measurements arrive. Takes the
// app from dist/web.
import {execFileSync} from 'node:child_process';
import {once} from 'node:events';
import {resolve} from 'node:path';
import {setTimeout as sleep} from 'node:timers/promises';
import {chromium} from '@playwright/test';

// The server reads it when it loads.
process.env.APP_BUILD ??= resolve('dist/web');
const {createSimulatorServer} = await import('../../simulator/server/server.ts');

const SLOWDOWN = 4;
/** ms. Three of the sensor's measurements arrive. */
const DURATION = 30_000;
/** ms between two movements. */
const PAUSE = 3000;
/** ms. 60 frames a second leave 16.7 for each; a later one was left out. */
const LATE = 25;

const SENSOR = '02:00:00:00:00:01';

const findChromium = () => execFileSync('sh', ['-c', 'command -v chromium']).toString().trim();

const signIn = async page => {
  const enter = async (label, text) => {
    await page.getByLabel(label, {exact: true}).fill(text);
    await page.keyboard.press('Enter');
  };
  await page.getByRole('button', {name: 'Log in', exact: true}).click();
  await enter('Email or phone', 'paula@example.com');
  await enter('Password', 'Upright-1');
  await page.getByRole('button', {name: 'Connect', exact: true}).click();
  await page.getByText('Calibrated', {exact: true}).waitFor();
};

/** Runs in the page: ms from each frame to the next. */
const measureFrames = duration =>
  new Promise(resolve => {
    const frames = [];
    const start = performance.now();
    let last = start;
    const note = now => {
      frames.push(now - last);
      last = now;
      now - start < duration ? requestAnimationFrame(note) : resolve(frames.slice(1));
    };
    requestAnimationFrame(note);
  });

const server = createSimulatorServer();
await once(server.listen(0), 'listening');
const address = `http://localhost:${server.address().port}`;

const browser = await chromium.launch({
  executablePath: process.env.CHROMIUM ?? findChromium(),
  args: ['--no-sandbox'],
});
try {
  const page = await browser.newPage({viewport: {width: 375, height: 778}});
  await page.goto(`${address}/phone`);
  await signIn(page);
  const developerTools = await page.context().newCDPSession(page);
  await developerTools.send('Emulation.setCPUThrottlingRate', {rate: SLOWDOWN});
  // The page has to come to rest first.
  await sleep(PAUSE);

  const measuring = page.evaluate(measureFrames, DURATION);
  for (let movement = 0; movement < DURATION / PAUSE; movement += 1) {
    await page.request.post(`${address}/control/sensor/turn?id=${SENSOR}`, {
      data: {posture: movement % 2 ? 'upright' : 'slouching'},
    });
    await sleep(PAUSE);
  }
  const frames = await measuring;
  const lateShare = frames.filter(time => time > LATE).length / frames.length;
  console.log(`\nThe posture home on a phone ${SLOWDOWN} times as slow, while the sensor measures`);
  console.log(
    `  ${(lateShare * 100).toFixed(1)} % of the frames late,`,
    `the longest after ${Math.max(...frames).toFixed(0)} ms`,
  );
} finally {
  await browser.close();
}
process.exit();

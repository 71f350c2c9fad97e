// Films animations frame by frame, in Chromium: `node scripts/animationFilms.mjs`. Needs `ffmpeg`.
import {execFileSync} from 'node:child_process';
import {mkdtempSync, rmSync} from 'node:fs';
import {writeFile} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import {join} from 'node:path';
import {exercises} from './animations/exercises.mjs';
import {livingRoom} from './animations/livingRoom.mjs';
import {withPage} from './chromium.mjs';

/** A soft chord that comes and goes like a breath. */
const CHORD = [196, 246.9, 293.7].map(pitch => `sin(${2 * Math.PI * pitch}*t)`).join('+');
const BREATH = `aevalsrc=0.03*(${CHORD})*(1-cos(${(2 * Math.PI) / 4.8}*t)):s=22050`;

const FILMS = {
  gentleMoves: {
    animations: [
      'seated_march',
      'chest_opener',
      'arm_raise',
      'chair_squat',
      'cat_cow',
      'bridge',
    ].map(code => exercises[code].loop),
    sound: BREATH,
  },
  livingRoom: {animations: [livingRoom]},
};

const SIZE = {width: 360, height: 640};
const FRAMES_PER_SECOND = 12.5;
/** Frames of an animation for each of the film. */
const STEP = 25 / FRAMES_PER_SECOND;

const STAGE = `<style>
  body {margin: 0; background: linear-gradient(#E8F1F3 75%, #DDE9EC 75%)}
  div {width: 100vw; height: 100vh}
</style><div></div>`;

/** Writes a numbered picture of each moment. */
async function drawFrames(page, animations, folder) {
  let count = 0;
  for (const file of animations) {
    await page.evaluate(animationData => {
      window.lottie.destroy();
      const container = document.querySelector('div');
      window.animation = window.lottie.loadAnimation({container, animationData, autoplay: false});
    }, file);
    for (let frame = 0; frame < file.op; frame += STEP) {
      await page.evaluate(moment => window.animation.goToAndStop(moment, true), frame);
      const picture = await page.screenshot({type: 'png'});
      await writeFile(join(folder, `${String(count).padStart(4, '0')}.png`), picture);
      count += 1;
    }
  }
}

await withPage(async page => {
  await page.setViewportSize(SIZE);
  await page.setContent(STAGE);
  await page.addScriptTag({path: 'node_modules/lottie-web/build/player/lottie_svg.min.js'});
  for (const [name, {animations, sound}] of Object.entries(FILMS)) {
    const folder = mkdtempSync(join(tmpdir(), 'film-'));
    await drawFrames(page, animations, folder);
    execFileSync('ffmpeg', [
      ...['-y', '-v', 'error'],
      ...['-framerate', String(FRAMES_PER_SECOND), '-i', join(folder, '%04d.png')],
      ...(sound ? ['-f', 'lavfi', '-i', sound, '-shortest', '-c:a', 'aac', '-b:a', '24k'] : []),
      ...['-c:v', 'libx264', '-preset', 'veryslow', '-crf', '26', '-pix_fmt', 'yuv420p'],
      ...['-movflags', '+faststart', '-map_metadata', '-1'],
      `simulator/media/${name}.mp4`,
    ]);
    rmSync(folder, {recursive: true});
  }
});

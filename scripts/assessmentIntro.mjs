// Writes the animation on the first page of the assessment: `node scripts/assessmentIntro.mjs`. Its labels
// are pictures that Chromium draws and `ffmpeg` packs.
import {execFileSync} from 'node:child_process';
import {writeFile} from 'node:fs/promises';
import {createAssessmentIntro, INTRO_SIZE, LABELS} from './animations/assessmentIntro.mjs';
import {withPage} from './chromium.mjs';

/** Runs in the page. Answers a picture of the whole animation's size with one label in it. */
async function drawLabel({width, height, label: {title, score, color, x, y}}) {
  await document.fonts.load('28px Gilroy');
  const canvas = Object.assign(document.createElement('canvas'), {width, height});
  const context = canvas.getContext('2d');
  const BAR = 244;
  const bar = (length, fill) => {
    context.fillStyle = fill;
    context.beginPath();
    context.roundRect(x - BAR / 2, y + 12, length, 12, 6);
    context.fill();
  };
  context.font = '28px Gilroy';
  context.fillStyle = '#202130';
  context.fillText(title, x - BAR / 2, y - 4);
  context.fillStyle = color;
  context.textAlign = 'right';
  context.fillText(score, x + BAR / 2, y - 4);
  bar(BAR, '#E5E9EC');
  bar((BAR * score) / 10, color);
  const [, base64] = canvas.toDataURL('image/png').split(',');
  return base64;
}

/** A quarter of the size that Chromium makes. */
const pack = base64 => {
  const packed = execFileSync(
    'ffmpeg',
    [
      ...['-v', 'error', '-f', 'png_pipe', '-i', '-'],
      ...['-compression_level', '9', '-pred', 'none', '-f', 'image2pipe', '-c:v', 'png', '-'],
    ],
    {input: Buffer.from(base64, 'base64')},
  );
  return `data:image/png;base64,${packed.toString('base64')}`;
};

const pictures = await withPage(async page => {
  const drawn = [];
  for (const label of LABELS) {
    drawn.push(pack(await page.evaluate(drawLabel, {...INTRO_SIZE, label})));
  }
  return drawn;
});
await writeFile(
  'src/assessment/animations/preAssessmentIntro.lottie.json',
  `${JSON.stringify(createAssessmentIntro(pictures))}\n`,
);

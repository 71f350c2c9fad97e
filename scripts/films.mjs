// Films the short videos of the simulated Discover library, in Chromium: `node scripts/films.mjs`.
import {readFile, writeFile} from 'node:fs/promises';
import {withPage} from './chromium.mjs';

const FOLDER = 'simulator/media/discover';
const TIPS = 'src/assets/images/postureTips';
/** The wall and the floor of a tip's picture. */
const ROOM = /<rect x="0"[^>]* fill="(#\w+)"\/>/g;

/** The picture moves from side to side by so many degrees, or grows as with a breath. */
const FILMS = [
  {
    name: 'neck',
    picture: 'MinimizesTension',
    sway: 5,
    titles: {en: 'Loosen your neck', es: 'Suelta el cuello'},
  },
  {
    name: 'side',
    picture: 'MskCondition',
    sway: 6,
    isPortrait: true,
    titles: {en: 'Stretch your side', es: 'Estira el costado'},
  },
  {
    name: 'squat',
    picture: 'Injury',
    breath: 0.08,
    titles: {en: 'Sit down, almost', es: 'Siéntate, casi'},
  },
  {
    name: 'breath',
    picture: 'BreathingCalmingDown',
    breath: 0.06,
    titles: {en: 'Breathe with your back'},
  },
];

/** Runs in the page. Answers a JPEG of the first moment, without its title, and the film, in base64. */
async function film({drawing, title, wall, floor, isPortrait, sway = 0, breath = 0}) {
  const SECONDS = 8;
  const FLOOR_HEIGHT = 0.1;
  const [width, height] = isPortrait ? [360, 640] : [640, 360];
  const picture = new Image();
  picture.src = `data:image/svg+xml;utf8,${encodeURIComponent(drawing)}`;
  await picture.decode();
  await document.fonts.load('28px Gilroy');

  const draw = (canvas, seconds, text, place = 0.5) => {
    const context = canvas.getContext('2d');
    const wave = Math.sin((seconds / 4) * 2 * Math.PI);
    const size = (canvas.height / picture.height) * 0.86 * (1 + breath * wave);
    const floorTop = canvas.height * (1 - FLOOR_HEIGHT);
    context.fillStyle = wall;
    context.fillRect(0, 0, canvas.width, canvas.height);
    context.fillStyle = floor;
    context.fillRect(0, floorTop, canvas.width, canvas.height);
    context.save();
    context.translate(canvas.width * place, canvas.height);
    context.rotate((sway * wave * Math.PI) / 180);
    context.scale(size, size);
    context.drawImage(picture, -picture.width / 2, -picture.height);
    context.restore();
    context.fillStyle = '#0C6478';
    context.font = '28px Gilroy';
    context.fillText(text, 24, 48);
    context.fillRect(0, canvas.height - 6, (canvas.width * seconds) / SECONDS, 6);
  };
  const toBase64 = async blob => {
    const bytes = new Uint8Array(await blob.arrayBuffer());
    return btoa(Array.from(bytes, byte => String.fromCharCode(byte)).join(''));
  };

  const still = Object.assign(document.createElement('canvas'), {width: 654, height: 340});
  // The app lays a button over the middle.
  draw(still, 0, '', 0.78);
  const thumbnail = await new Promise(resolve => still.toBlob(resolve, 'image/jpeg', 0.8));

  const canvas = Object.assign(document.createElement('canvas'), {width, height});
  const recorder = new MediaRecorder(canvas.captureStream(15), {
    mimeType: 'video/mp4;codecs=avc1.42E01E',
    videoBitsPerSecond: 60_000,
  });
  const pieces = [];
  recorder.ondataavailable = ({data}) => pieces.push(data);
  const isOver = new Promise(resolve => {
    recorder.onstop = resolve;
  });
  recorder.start();
  const begin = performance.now();
  for (let seconds = 0; seconds < SECONDS; seconds = (performance.now() - begin) / 1000) {
    draw(canvas, seconds, title);
    await new Promise(requestAnimationFrame);
  }
  recorder.stop();
  await isOver;
  return {thumbnail: await toBase64(thumbnail), film: await toBase64(new Blob(pieces))};
}

await withPage(async page => {
  for (const {name, picture, titles, ...look} of FILMS) {
    const tip = await readFile(`${TIPS}/${picture}.svg`, 'utf8');
    // Wall and floor are as wide as the film, not as the picture.
    const [wall, floor] = Array.from(tip.matchAll(ROOM), ([, color]) => color);
    const drawing = tip.replace(ROOM, '');
    for (const [language, title] of Object.entries(titles)) {
      const made = await page.evaluate(film, {drawing, title, wall, floor, ...look});
      await writeFile(`${FOLDER}/${name}.${language}.mp4`, made.film, 'base64');
      await writeFile(`${FOLDER}/${name}.jpg`, made.thumbnail, 'base64');
    }
  }
});

// Writes the app's animations: `node scripts/animations/index.mjs`.
import {mkdir, writeFile} from 'node:fs/promises';
import {dirname} from 'node:path';
import {jump, singleLegSquat, testAnimations, testIcons} from './assessment.mjs';
import {dancing, wellDone} from './celebration.mjs';
import {confetti} from './confetti.mjs';
import {connecting} from './connecting.mjs';
import {exercises, playlistPictures} from './exercises.mjs';
import {firmware, firmwareFailed, firmwareProgress} from './firmware.mjs';
import {overview} from './overview.mjs';
import {person} from './person.mjs';
import {phoneVerification, phoneVerified} from './phoneVerification.mjs';
import {placements} from './placement.mjs';
import {slouch, zuzStates} from './postureFigure.mjs';
import {preparations} from './preparation.mjs';
import {range} from './range.mjs';
import {scanning} from './scanning.mjs';
import {spinner} from './spinner.mjs';
import {createSplash} from './splash.mjs';
import {vibrationTimer} from './vibrationTimer.mjs';

/**
 * Paths are relative to the working directory, so the script has to run from the project's root.
 * The values are still objects here and become JSON when they are written. The loops below add to
 * the same table, where a repeated path would silently replace the earlier entry.
 */
const FILES = {
  'src/assets/animations/confetti.lottie.json': confetti,
  'src/assets/animations/connecting.lottie.json': connecting,
  'src/assets/animations/dancing.lottie.json': dancing,
  'src/assets/animations/firmware.lottie.json': firmware,
  'src/assets/animations/firmwareFailed.lottie.json': firmwareFailed,
  'src/assets/animations/firmwareProgress.lottie.json': firmwareProgress,
  'src/assets/animations/overview.lottie.json': overview,
  'src/assets/animations/person.lottie.json': person,
  'src/assets/animations/phoneVerification.lottie.json': phoneVerification,
  'src/assets/animations/phoneVerified.lottie.json': phoneVerified,
  'src/assets/animations/range.lottie.json': range,
  'src/assets/animations/slouch.lottie.json': slouch,
  'src/assets/animations/spinner.lottie.json': spinner,
  'src/assets/animations/vibrationTimer.lottie.json': vibrationTimer,
  'src/assets/animations/zuzStates.lottie.json': zuzStates,
  'src/assets/animations/wellDone.lottie.json': wellDone,
  'src/assessment/animations/cmjDemo.lottie.json': jump,
  'src/assessment/animations/postAssessmentScanning.lottie.json': scanning,
  'src/assessment/animations/slsDemo.lottie.json': singleLegSquat,
  'simulator/media/person.lottie.json': person,
  'src/brands/orvello/assets/splash.lottie.json': createSplash('orvello'),
  'src/brands/razareruvad/assets/splash.lottie.json': createSplash('razareruvad'),
};

for (const [place, content] of Object.entries(placements)) {
  FILES[`src/assets/animations/placement/${place}.lottie.json`] = content;
}
// Two levels deep: each exercise code holds its own `live`, `shadow` and `loop`, which gives paths
// such as simulator/media/exercises/cat_cow/live.json.
for (const [code, files] of Object.entries(exercises)) {
  for (const [use, content] of Object.entries(files)) {
    FILES[`simulator/media/exercises/${code}/${use}.json`] = content;
  }
}
for (const [name, content] of Object.entries(testAnimations)) {
  FILES[`simulator/media/assessment/${name}.json`] = content;
}

/**
 * Kept apart from FILES because these values are finished SVG text; JSON.stringify would wrap them
 * in quotes and escape them.
 */
const PICTURES = Object.fromEntries(
  Object.entries(testIcons).map(([name, svg]) => [`simulator/media/assessment/${name}.svg`, svg]),
);

for (const [name, svg] of Object.entries(preparations)) {
  PICTURES[`src/assessment/drawings/${name}.svg`] = svg;
}

// The keys of the playlists become file names, as in openAndUpright.svg, so renaming a key there
// leaves the old file behind and writes a new one.
for (const [name, svg] of Object.entries(playlistPictures)) {
  PICTURES[`simulator/media/exercises/playlists/${name}.svg`] = svg;
}

/**
 * The folder has to come first, since writeFile doesn't create missing ones. With `recursive`,
 * mkdir also makes the parents and accepts a folder that already exists. An existing file is
 * overwritten.
 */
const write = async (file, text) => {
  await mkdir(dirname(file), {recursive: true});
  await writeFile(file, text);
};
// One file after another. The first failure ends the script, so the files before it are already
// new while the rest, pictures included, keep their old content.
for (const [file, content] of Object.entries(FILES)) {
  await write(file, `${JSON.stringify(content)}\n`);
}
for (const [file, svg] of Object.entries(PICTURES)) {
  await write(file, svg);
}

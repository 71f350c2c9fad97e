// Writes the app's animations: `node scripts/animations`.
import {writeFile} from 'node:fs/promises';
import {person} from './person.mjs';
import {phoneVerification, phoneVerified} from './phoneVerification.mjs';
import {createSplash} from './splash.mjs';

const FILES = {
  'src/assets/animations/person.lottie.json': person,
  'src/assets/animations/phoneVerification.lottie.json': phoneVerification,
  'src/assets/animations/phoneVerified.lottie.json': phoneVerified,
  'simulator/media/person.lottie.json': person,
  'src/brands/orvello/assets/splash.lottie.json': createSplash('orvello'),
  'src/brands/razareruvad/assets/splash.lottie.json': createSplash('razareruvad'),
};

for (const [file, content] of Object.entries(FILES)) {
  await writeFile(file, `${JSON.stringify(content)}\n`);
}

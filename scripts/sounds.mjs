// Speaks and plays the sounds of the exercises and of the assessment: `node scripts/sounds.mjs`.
// Needs `flite`, `espeak-ng` and `ffmpeg`, as Debian packages them.
import {execFileSync} from 'node:child_process';
import {mkdtempSync, rmSync} from 'node:fs';
import {mkdir} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import {dirname, join} from 'node:path';

/** Hz */
const NOTES = {C5: 523.25, E5: 659.25, G5: 783.99, A5: 880, C6: 1046.5};

/** A soft bell: [seconds from the beginning, note, length in seconds]. */
const bell = (at, note, length = 0.35) => ({at, note, length});
/** A word or more, [seconds] after the beginning. */
const say = (at, text) => ({at, text});

/** One word a second. */
const countDown = (...numbers) => numbers.map((number, second) => say(second, number));

const GET_INTO_POSITION = 'Get into position.';
const SIDES = {R: 'Right side', F: 'Front side', L: 'Left side'};

/** What the person hears while the test is shown, and before each of its sets. */
const TESTS = {
  FULL_SQUAT: {
    demo: 'Stretch your arms forward. Squat as low as you comfortably can, and stand up again.',
    name: 'Full squat. Four times.',
    sets: {Any_R: 'R', Any_F: 'F', Any_L: 'L'},
  },
  SHOULDER_ROTATION: {
    demo: 'Lift your elbow to the height of your shoulder. Turn your hand up, and then down, as far as it goes.',
    name: 'Shoulder rotation. Four times.',
    sets: {R_R: 'R', L_L: 'L'},
  },
  TRUNK_FORWARD_FLEXION: {
    demo: 'Keep your legs straight. Roll down slowly, hands towards your toes, and come up again.',
    name: 'Forward bend. Three times.',
    sets: {Any_R: 'R'},
  },
  SINGLE_LEG_SQUAT: {
    demo: 'Stand on one leg. Bend your knee as far as you feel safe, and stand up again.',
    name: 'Single leg squat. Five times.',
    sets: {L_L: 'L', L_F: 'F', R_F: 'F', R_R: 'R'},
  },
  CMJ: {
    demo: 'Swing your arms back, bend your knees, and jump as high as you can. Land softly.',
    name: 'Jump. Once.',
    sets: {Any_R: 'R'},
  },
};

/** What the voice says in a workout, in the languages of the app. */
const CUES = {
  en: {
    demoComingUp: 'Here comes your next exercise. Watch how it goes.',
    demoGetIntoPosition: `Your turn. ${GET_INTO_POSITION}`,
    stayInPosition: 'Stay in this position for a moment.',
    threeSecCountdown: countDown('Three', 'Two', 'One'),
    exerciseInitialTips: 'Move slowly, and keep breathing. Go only as far as it feels good.',
    restBetweenSets: 'Well done. Take a short rest.',
    howWasIt: 'That was your workout. How was it?',
    youDidIt: 'You did it! See you next time.',
    relaxEducation: 'Sit back and relax. This is good to know.',
  },
  es: {
    demoComingUp: 'Este es tu próximo ejercicio. Mira cómo se hace.',
    demoGetIntoPosition: 'Te toca a ti. Colócate en posición.',
    stayInPosition: 'Quédate un momento en esta posición.',
    threeSecCountdown: countDown('Tres', 'Dos', 'Uno'),
    exerciseInitialTips:
      'Muévete despacio y sigue respirando. Llega solo hasta donde te sientas bien.',
    restBetweenSets: 'Muy bien. Descansa un momento.',
    howWasIt: 'Ese fue tu entrenamiento. ¿Cómo te fue?',
    youDidIt: '¡Lo lograste! Hasta la próxima.',
    relaxEducation: 'Relájate. Esto te va a servir.',
  },
};

const FANFARE = [
  bell(0, 'C5', 0.3),
  bell(0.13, 'E5', 0.3),
  bell(0.26, 'G5', 0.3),
  bell(0.39, 'C6', 0.8),
];

const BEEPS = {
  beepShadow: [bell(0, 'E5', 0.18), bell(0.1, 'A5')],
  beepHold: [bell(0, 'E5', 0.22)],
  beepSlowmotion: [bell(0, 'G5', 0.2), bell(0.14, 'C6', 0.7)],
};

/** The assessment speaks English to everybody, as its pages do. */
const SOUNDS = {
  'assessment/UNIVERSAL/turnRight': [say(0, `Turn right. ${GET_INTO_POSITION}`)],
  'assessment/UNIVERSAL/turnLeft': [say(0, `Turn left. ${GET_INTO_POSITION}`)],
  'assessment/UNIVERSAL/turnFront': [say(0, `Turn to the front. ${GET_INTO_POSITION}`)],
  'assessment/UNIVERSAL/countdown': countDown('Five', 'Four', 'Three', 'Two', 'One', 'Go!'),
  'assessment/UNIVERSAL/done': [bell(0, 'E5', 0.2), bell(0.12, 'A5', 0.6)],
  'assessment/UNIVERSAL/testComplete': [
    bell(0, 'C5', 0.2),
    bell(0.12, 'E5', 0.2),
    bell(0.24, 'G5', 0.7),
  ],
};
for (const [language, cues] of Object.entries(CUES)) {
  const spoken = Object.entries(cues).map(([cue, text]) => [
    cue,
    typeof text === 'string' ? [say(0, text)] : text,
  ]);
  for (const [cue, parts] of [...spoken, ...Object.entries(BEEPS)]) {
    SOUNDS[`exercises/sounds/${language}/${cue}`] = parts;
  }
  SOUNDS[`exercises/sounds/${language}/youDidIt`] = [...FANFARE, say(0.9, cues.youDidIt)];
}
for (const [test, {demo, name, sets}] of Object.entries(TESTS)) {
  SOUNDS[`assessment/${test}/demo`] = [say(0, demo)];
  for (const [set, aspect] of Object.entries(sets)) {
    SOUNDS[`assessment/${test}/${set}`] = [say(0, `${SIDES[aspect]}. ${name}`)];
  }
}

const folder = mkdtempSync(join(tmpdir(), 'sounds-'));

const VOICES = {
  en: (text, file) => [
    'flite',
    ['-voice', 'slt', '--setf', 'duration_stretch=1.08', '-t', text, '-o', file],
  ],
  es: (text, file) => [
    'espeak-ng',
    ['-v', 'es-419+f2', '-s', '145', '-a', '115', '-w', file, text],
  ],
};

/** The filter's first part: a file of speech without the silence around it, or a fading tone. */
const toSource = (speak, {text, note, length}, index) => {
  if (!text) {
    const pitch = 2 * Math.PI * NOTES[note];
    // An overtone makes it a bell.
    const wave = `(0.5*sin(${pitch}*t)+0.15*sin(${2 * pitch}*t))*exp(-${4 / length}*t)*min(1\\,t*200)`;
    return ['-f', 'lavfi', '-i', `aevalsrc=${wave}:s=22050:d=${length}`];
  }
  const file = join(folder, `${index}.wav`);
  execFileSync(...speak(text, file));
  return ['-i', file];
};

const SILENCE = 'silenceremove=start_periods=1:start_threshold=-45dB';
/** Without the silence before and after. */
const TRIM = `aresample=22050,${SILENCE},areverse,${SILENCE},areverse`;

for (const [name, parts] of Object.entries(SOUNDS)) {
  const file = `simulator/media/${name}.mp3`;
  const speak = name.includes('/es/') ? VOICES.es : VOICES.en;
  await mkdir(dirname(file), {recursive: true});
  const tracks = parts.map(
    ({at, text}, index) =>
      `[${index}]${text ? TRIM : 'anull'},adelay=${Math.round(at * 1000)}[part${index}]`,
  );
  const mix = `${parts.map((_, index) => `[part${index}]`).join('')}amix=${parts.length}:normalize=0`;
  execFileSync('ffmpeg', [
    ...['-y', '-v', 'error'],
    ...parts.flatMap((part, index) => toSource(speak, part, index)),
    ...['-filter_complex', [...tracks, `${mix},apad=pad_dur=0.1`].join(';')],
    ...['-ac', '1', '-ar', '22050', '-b:a', '24k', '-map_metadata', '-1', '-fflags', '+bitexact'],
    file,
  ]);
}
rmSync(folder, {recursive: true});

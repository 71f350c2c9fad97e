import assert from 'node:assert/strict';
import {type Brand, type Journey, settings, signInToKindra, signInToOrvello} from './journeys.ts';
import type {Phone} from './Phone.ts';

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;

/** How often the user looks for a way on before they give up. */
const LOOKS = 100;
const LOOK_INTERVAL = 2 * SECOND;

const MOST_INTERRUPTIONS = 3;
const SIGN_INS = 5;
const SIGN_IN_TIME = 10 * SECOND;
const CALIBRATION_TIME = 10 * SECOND;
const EXERCISE_TIME = 20 * SECOND;
const COUNTED_MINUTES = 3;

type Random = () => number;

/** The same numbers between 0 and 1 for the same seed. */
const createRandom = (seed: number): Random => {
  let state = seed * 7919 + 13;
  return () => {
    state = (state * 48_271) % 2_147_483_647;
    return state / 2_147_483_647;
  };
};

const pick = <Choice>(random: Random, choices: readonly Choice[]): Choice =>
  choices[Math.floor(random() * choices.length)] as Choice;

/** What the phone does while its user is away. */
const EFFECTS = {
  none: '',
  end: ', phone ends the app',
  push: ', phone ends the app and loads it for a push',
  redraw: ', Android redraws the app',
};

interface Interruption {
  /** ms since the one before */
  after: number;
  /** How long the user does something else, in ms. */
  length: number;
  effect: keyof typeof EFFECTS;
  /** How long Android shows the old drawing beside the new one, in ms. */
  overlap: number;
  isSensorAway: boolean;
}

const chooseInterruption = (random: Random): Interruption => ({
  after: Math.round(random() * pick(random, [5, 15, 60]) * SECOND),
  length: pick(random, [SECOND, 10 * SECOND, 2 * MINUTE, 20 * MINUTE, 3 * HOUR]),
  effect: pick(random, ['none', 'none', 'end', 'push', 'redraw']),
  overlap: pick(random, [0, 20, 500]),
  isSensorAway: random() < 0.3,
});

const describe = ({after, length, effect, isSensorAway}: Interruption): string =>
  `after ${after / SECOND} s left for ${length / SECOND} s${isSensorAway ? ', without the sensor' : ''}${EFFECTS[effect]}`;

const interrupt = async (
  phone: Phone,
  {length, effect, overlap, isSensorAway}: Interruption,
): Promise<void> => {
  const [sensor] = phone.simulator.surroundings.sensors;
  await phone.leaveApp();
  sensor?.turn({place: isSensorAway ? 'away' : 'near'});
  await phone.passTime(length / 2);
  if (effect === 'end' || effect === 'push') {
    await phone.endApp();
  }
  await phone.passTime(length / 4);
  if (effect === 'push') {
    await phone.receivePush();
  }
  await phone.passTime(length / 4);
  sensor?.turn({place: 'near'});
  await phone.openApp();
  if (effect === 'redraw' && phone.os === 'android') {
    await phone.redrawApp(overlap);
  }
};

/** Interrupts whatever the phone does from now on. Resolves when all is over. */
const interruptAll = async (phone: Phone, interruptions: readonly Interruption[]) => {
  for (const interruption of interruptions) {
    const {promise, resolve} = Promise.withResolvers<void>();
    phone.planIn(interruption.after, () => interrupt(phone, interruption).finally(resolve));
    await promise;
  }
};

/** Like a user who wants to see the text, and follows whatever the page offers. */
const reach = async (phone: Phone, text: string, ways: readonly string[]): Promise<void> => {
  for (let look = 0; look < LOOKS; look += 1) {
    const texts = await phone.readTexts();
    if (texts.includes(text)) {
      return;
    }
    // Where nothing else leads on, a sheet lies over the page.
    await phone.order('tap', ways.find(label => texts.includes(label)) ?? 'Close');
    await phone.passTime(LOOK_INTERVAL);
  }
  throw new Error(`No way to "${text}" from ${JSON.stringify(await phone.readTexts())}`);
};

/** What somebody does with their sensor. */
interface Use {
  begin: (phone: Phone) => Promise<void>;
  /** Checks that the sensor counts. */
  finish: (phone: Phone) => Promise<void>;
}

const WELCOME = {orvello: 'Welcome Paula', razareruvad: 'Welcome Bianca'};
/** What users do about dialogs. None is to say that there is no internet. */
const WAYS_ON = ['Dismiss', 'Try again'];
/** After an absence a request has failed, or the code has expired. */
const WAYS_BACK_TO_SIGN_IN = ['Try again', 'Got it', 'Retype number', 'Back', 'Back'];

const signIn = async (phone: Phone, brand: Brand): Promise<void> => {
  const hasSignedIn = async () => (await phone.readTexts()).includes(WELCOME[brand]);
  for (let attempt = 0; attempt < SIGN_INS && !(await hasSignedIn()); attempt += 1) {
    for (const way of WAYS_BACK_TO_SIGN_IN) {
      await phone.order('tap', way);
      await phone.passTime(SECOND);
    }
    // An app that the phone has ended begins with its first page, or as the user left it.
    const typing =
      brand === 'orvello' ? signInToOrvello(phone, 'Paula') : signInToKindra(phone, 'Bianca');
    await typing.catch(() => {});
    await phone.passTime(SIGN_IN_TIME);
  }
  await phone.waitFor(WELCOME[brand]);
};

/** Minutes of upright time, once the user has closed what lies over them. */
const countMinutes = async (phone: Phone): Promise<number> => {
  await reach(phone, 'Calibrated', WAYS_ON);
  const texts = await phone.readTexts();
  return Number(texts[texts.indexOf('/') - 1]);
};

const USES: Record<Brand, Use> = {
  orvello: {
    begin: phone => reach(phone, 'Calibrated', [...WAYS_ON, 'Connect', 'Home']),
    finish: async phone => {
      // First comes what the sensor has recorded alone.
      await phone.passTime(MINUTE);
      const before = await countMinutes(phone);
      await phone.passTime(COUNTED_MINUTES * MINUTE);
      const counted = (await countMinutes(phone)) - before;
      assert.ok(
        Math.abs(counted - COUNTED_MINUTES) <= 1,
        `${counted} of ${COUNTED_MINUTES} minutes count`,
      );
    },
  },
  razareruvad: {
    begin: async phone => {
      if (!(await phone.readTexts()).includes('Reps')) {
        await reach(phone, 'Calibrated', [...WAYS_ON, 'Connect', 'Calibrate', 'Posture']);
      }
      await reach(phone, 'Reps', [...WAYS_ON, 'Start exercising', 'Start Now', 'Continue', 'Home']);
    },
    finish: async phone => {
      await phone.passTime(CALIBRATION_TIME);
      phone.simulator.surroundings.sensors[0]?.raise({times: 3, degrees: 20, heldSeconds: 4});
      await phone.passTime(EXERCISE_TIME);
      const texts = await phone.readTexts();
      assert.match(String(texts[texts.indexOf('Reps') + 1]), /^[1-9]/);
    },
  },
};

const createJourney = (seed: number, brand: Brand): Journey => {
  const random = createRandom(seed);
  const count = 1 + Math.floor(random() * MOST_INTERRUPTIONS);
  const delay = pick(random, [0, SECOND, 8 * SECOND]);
  const interruptions = Array.from({length: count}, () => chooseInterruption(random));
  return {
    name: `${seed}: answers after ${delay / SECOND} s; ${interruptions.map(describe).join('; ')}`,
    brand,
    settings,
    hasFirebase: random() < 0.5 || undefined,
    walk: async phone => {
      const {begin, finish} = USES[brand];
      phone.simulator.faults = {'*': {delay}};
      let isInterrupted = true;
      void interruptAll(phone, interruptions).then(() => {
        isInterrupted = false;
      });
      await signIn(phone, brand);
      while (isInterrupted) {
        await begin(phone);
        await phone.passTime(SECOND);
      }
      await begin(phone);
      await finish(phone);
    },
  };
};

/** Journeys in which phones interrupt the app at random moments, the same ones for the same numbers. */
export const createRandomJourneys = (first: number, last: number): Journey[] =>
  Array.from({length: last - first + 1}, (_, index) => first + index).flatMap(seed => [
    createJourney(seed, 'orvello'),
    createJourney(seed, 'razareruvad'),
  ]);

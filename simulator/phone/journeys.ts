import assert from 'node:assert/strict';
import {createSimulatedSettings} from '../../src/platform/settings/simulatedSettings.ts';
import {SEEDS} from '../server/seeds.ts';
import type {Phone} from './Phone.ts';

export type Brand = 'orvello' | 'razareruvad';

export interface Journey {
  name: string;
  brand: Brand;
  /** Build settings beside the brand. */
  settings?: Record<string, string>;
  /** Only analytics, crash reports and remote configuration; nobody can sign in to Firebase here. */
  hasFirebase?: true;
  walk: (phone: Phone) => Promise<void>;
}

/** Every service stands in the simulated world. */
export const settings = createSimulatedSettings('https://world.test');

/** Long enough for a page to load and to ask for its data, in ms. */
const VISIT = 2000;
const ANSWERING_TIME = 10_000;
const ABSENCE = 600_000;
const CALIBRATION_TIME = 10_000;
const EXERCISE_TIME = 20_000;

/** What the user taps on, and what the page that opens shows. */
type Step = [control: string, text?: string];

const follow = async (phone: Phone, steps: Step[]): Promise<void> => {
  for (const [control, text] of steps) {
    await phone.tap(control);
    await phone.passTime(VISIT);
    if (text) {
      await phone.waitFor(text);
    }
    await phone.checkTexts();
  }
};

export const signInToOrvello = async (phone: Phone, firstName: string): Promise<void> => {
  const person = SEEDS.find(seed => seed.firstName === firstName);
  await phone.tap('Log in');
  await phone.type('Email or phone', person?.email ?? '');
  await phone.type('Password', person?.password ?? '');
};

export const signInToKindra = async (phone: Phone, firstName: string): Promise<void> => {
  const number = SEEDS.find(seed => seed.firstName === firstName)?.phone ?? '';
  const {outbox} = phone.simulator.world;
  await phone.type('Phone number', number.slice('+1'.length));
  await phone.waitFor('Enter your verification code');
  const message = outbox.messages.find(({to}) => to === number);
  await phone.type('Enter your verification code', message?.code ?? '');
};

export const JOURNEYS: readonly Journey[] = [
  {
    name: 'A build without any service shows its first page',
    brand: 'orvello',
    walk: phone => phone.waitFor('Create account'),
  },
  {
    name: 'The first page shows',
    brand: 'razareruvad',
    settings,
    walk: phone => phone.waitFor('Phone number'),
  },
  {
    name: 'Paula looks around in the posture program',
    brand: 'orvello',
    settings,
    walk: async phone => {
      await signInToOrvello(phone, 'Paula');
      await phone.waitFor('Welcome Paula');
      await follow(phone, [
        ['0 of 60 minutes', 'What is uptime?'],
        ['Got it', 'Weekly discovery'],
        ['Stats', 'Daily vibrations'],
        ['Discover'],
        ['Support', 'Contact our support'],
        ['Home', 'Weekly discovery'],
        ['Connect', 'Calibrated'],
        ['Welcome Paula, Settings', 'My settings'],
        ['Help', 'Contact us'],
        ['My sensor'],
        ['My account', 'Personal info'],
        ['Edit: Personal info'],
      ]);
    },
  },
  {
    name: 'Paula goes on after the phone has frozen, redrawn and ended the app',
    brand: 'orvello',
    settings,
    walk: async phone => {
      await signInToOrvello(phone, 'Paula');
      await follow(phone, [['Connect', 'Calibrated']]);
      await phone.leaveApp();
      await phone.passTime(ABSENCE);
      await phone.openApp();
      await phone.waitFor('Calibrated');
      if (phone.os === 'android') {
        await phone.redrawApp();
        await phone.passTime(VISIT);
      }
      await follow(phone, [
        ['Support', 'Contact our support'],
        ['Contact us', 'Email us'],
      ]);
      await phone.endApp();
      await phone.passTime(ABSENCE);
      await phone.openApp();
      await phone.waitFor('Calibrated');
    },
  },
  {
    name: 'Paula logs out, and Lena finds nothing of her',
    brand: 'orvello',
    settings,
    hasFirebase: true,
    walk: async phone => {
      await signInToOrvello(phone, 'Paula');
      await follow(phone, [
        ['Connect', 'Calibrated'],
        ['Welcome Paula, Settings', 'My settings'],
        ['My account', 'Personal info'],
        ['Log out'],
        ['Log out', 'Create account'],
      ]);
      await phone.endApp();
      await phone.openApp();
      await signInToOrvello(phone, 'Lena');
      await phone.waitFor('Welcome Lena');
      assert.doesNotMatch(JSON.stringify(await phone.readTexts()), /Paula/);
    },
  },
  {
    name: 'Bianca finds her plan and her coach, and exercises while the sensor counts',
    brand: 'razareruvad',
    settings,
    hasFirebase: true,
    walk: async phone => {
      await signInToKindra(phone, 'Bianca');
      await phone.waitFor('Welcome Bianca');
      await follow(phone, [
        ['My Plan', 'Increase Strength'],
        ['Back', 'Start Now'],
        ['Start Now', 'You will need:'],
        ['Close', 'Posture Training'],
        ['Posture', 'Disconnected'],
        ['Connect', 'Calibrated'],
        ['Coach'],
        ['Discover'],
        ['Stats', 'Daily vibrations'],
        ['Home', 'Posture Training'],
        ['Welcome Bianca, Settings', 'My settings'],
        ['Back', 'Start Now'],
        ['Start Now', 'You will need:'],
        ['Start Now', 'Place the Sensor'],
        ['Start exercising', 'Reps'],
      ]);
      await phone.leaveApp();
      await phone.passTime(ABSENCE);
      await phone.openApp();
      // Who leaves an exercise begins it anew.
      await follow(phone, [['Start Now', 'Reps']]);
      await phone.passTime(CALIBRATION_TIME);
      phone.simulator.surroundings.sensors[0]?.raise({times: 3, degrees: 20, heldSeconds: 4});
      await phone.passTime(EXERCISE_TIME);
      const texts = await phone.readTexts();
      assert.equal(texts[texts.indexOf('Reps') + 1], '3');
      // The chat's own service is not simulated: it hears the client and never answers.
      assert.match(phone.socketMessages[0] ?? '', /"method":"init"/);
    },
  },
  {
    name: 'Nora leaves out her first assessment and looks around in the camera program',
    brand: 'razareruvad',
    settings,
    walk: async phone => {
      await signInToKindra(phone, 'Nora');
      // New users begin with the questions of a web page.
      await phone.passTime(ANSWERING_TIME);
      await phone.tellFromPage(
        JSON.stringify({event: 'open_vexa_assessment', activityLevel: 'LOW'}),
      );
      await follow(phone, [
        ['Skip', 'A physical review is required to personalize your plan.'],
        ['Skip', 'Welcome Nora'],
        ['Discover'],
        ['Stats', 'My assessments'],
        ['New Assessment'],
      ]);
    },
  },
];

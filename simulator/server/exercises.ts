/*
 * Holds the content of the exercise programme as constants: exercises, the playlists made of them,
 * articles and a film, with their texts in every language. The tables refer to each other by key,
 * and the types derived from those keys let the compiler find a misspelt exercise or helper. Media
 * files are tied to the entries by code or path, which no type checks.
 */
import type {Language} from './policies.ts';

/**
 * A new member of Language makes every text in these tables a compile error until it is
 * translated.
 */
export type Texts = Record<Language, string>;

/**
 * Describes the one movement by which a repetition is recognised: the place, the axis, which way
 * and how far.
 */
interface Sensor {
  /** Where it is worn, as the app names the places. */
  location: string;
  axis: 'pitch' | 'yaw' | 'roll';
  /**
   * Carries the sign, so that range can stay a positive number.
   */
  direction: 'positive' | 'negative';
  /** How far the movement goes until it counts, in degrees. */
  range: number;
}

/**
 * The shape that EXERCISES is checked against. The table keeps its own narrower types, so an
 * optional member exists there only on the entries that set it.
 */
interface Exercise {
  title: Texts;
  desc: Texts;
  mainFocus: string;
  position: string;
  /**
   * Either true or absent, never false; bird_dog is the one exercise that has it.
   */
  isTwoSided?: true;
  sets: number;
  /**
   * In each set: the bridge with 2 sets of 8 comes to 16 lifts.
   */
  reps: number;
  /**
   * Zero where the movement flows on without a pause, as in cat_cow; the bridge is held for 2
   * seconds each time.
   */
  holdSeconds: number;
  sensor: Sensor;
  /**
   * May be empty, as for chest_opener, which needs nothing but the sensor.
   */
  helpers: readonly Helper[];
}

/** What the user needs besides the sensor; the pictures stand in the media folder. */
const HELPERS = {
  mat: {en: 'Mat', es: 'Esterilla'},
  chair: {en: 'Chair', es: 'Silla'},
} as const satisfies Record<string, Texts>;
/**
 * Follows the keys of HELPERS, so a new helper is added there alone and is then allowed in every
 * exercise.
 */
export type Helper = keyof typeof HELPERS;

/**
 * HELPERS itself is not exported; other modules get the names through this.
 */
export const nameHelper = (helper: Helper): Texts => HELPERS[helper];

/**
 * Lacks the range, which each exercise adds when it spreads this, such as 25 degrees for cat_cow.
 * Without "as const" the axis and direction would widen to plain strings and no longer fit Sensor.
 */
const onChest = {location: 'chest', axis: 'pitch', direction: 'positive'} as const;
/**
 * Shared by bridge, bird_dog, chair_squat and seated_march, so a change here reaches all four. The
 * arm raise spells out its own sensor.
 */
const onThigh = {location: 'rightThigh', axis: 'pitch', direction: 'positive'} as const;

/** By code; the media folder has the animations of each under this name. */
export const EXERCISES = {
  cat_cow: {
    title: {en: 'Cat and Cow', es: 'Gato y vaca'},
    desc: {
      en: 'Round your back, then let it sink, slowly.',
      es: 'Arquea la espalda y luego déjala bajar, despacio.',
    },
    mainFocus: 'mobility',
    position: 'all_fours',
    sets: 2,
    reps: 6,
    holdSeconds: 0,
    sensor: {...onChest, range: 25},
    helpers: ['mat'],
  },
  bridge: {
    title: {en: 'Bridge', es: 'Puente'},
    desc: {
      en: 'Lift your hips until shoulders and knees form a line.',
      es: 'Sube las caderas hasta que hombros y rodillas formen una línea.',
    },
    mainFocus: 'strength',
    position: 'lying',
    sets: 2,
    reps: 8,
    holdSeconds: 2,
    sensor: {...onThigh, range: 35},
    helpers: ['mat'],
  },
  bird_dog: {
    title: {en: 'Bird Dog', es: 'Pájaro y perro'},
    desc: {
      en: 'Reach out with one arm and the opposite leg.',
      es: 'Estira un brazo y la pierna contraria.',
    },
    mainFocus: 'control',
    position: 'all_fours',
    isTwoSided: true,
    sets: 2,
    reps: 6,
    holdSeconds: 2,
    sensor: {...onThigh, range: 60},
    helpers: ['mat'],
  },
  chair_squat: {
    title: {en: 'Chair Squat', es: 'Sentadilla con silla'},
    desc: {
      en: 'Sit down almost, and stand up again.',
      es: 'Siéntate casi del todo y vuelve a levantarte.',
    },
    mainFocus: 'strength',
    position: 'standing',
    sets: 2,
    reps: 8,
    holdSeconds: 0,
    sensor: {...onThigh, range: 60},
    helpers: ['chair'],
  },
  chest_opener: {
    title: {en: 'Chest Opener', es: 'Apertura de pecho'},
    desc: {
      en: 'Open your arms wide and breathe in.',
      es: 'Abre bien los brazos y toma aire.',
    },
    mainFocus: 'mobility',
    position: 'standing',
    sets: 2,
    reps: 5,
    holdSeconds: 3,
    sensor: {...onChest, range: 20},
    helpers: [],
  },
  arm_raise: {
    title: {en: 'Arm Raise', es: 'Elevación de brazo'},
    desc: {
      en: 'Raise your straight arm to the front, and let it down slowly.',
      es: 'Levanta el brazo estirado hacia delante y bájalo despacio.',
    },
    mainFocus: 'mobility',
    position: 'standing',
    sets: 2,
    reps: 6,
    holdSeconds: 0,
    sensor: {
      location: 'rightArm',
      axis: 'pitch',
      direction: 'positive',
      range: 90,
    },
    helpers: [],
  },
  seated_march: {
    title: {en: 'Seated March', es: 'Marcha sentada'},
    desc: {
      en: 'Sit upright and lift one knee, as if you were marching.',
      es: 'Siéntate erguido y sube una rodilla, como si marcharas.',
    },
    mainFocus: 'strength',
    position: 'sitting',
    sets: 2,
    reps: 8,
    holdSeconds: 0,
    sensor: {...onThigh, range: 35},
    helpers: ['chair'],
  },
} as const satisfies Record<string, Exercise>;
/**
 * Renaming a key changes this type, and the compiler then points to each playlist with the old
 * code; the animations in the media folder have to be renamed by hand.
 */
export type ExerciseCode = keyof typeof EXERCISES;

interface Session {
  title: Texts;
  desc: Texts;
  /** In the media folder. */
  picture: string;
  /**
   * Exactly three, in this order. The type accepts any codes, so the mix of chest and thigh has to
   * be kept by whoever edits a playlist: "Shoulders and hips" has it through chest_opener and
   * bridge, while arm_raise counts for neither.
   */
  exercises: readonly [ExerciseCode, ExerciseCode, ExerciseCode];
}

/** What the playlists are about. Each has exercises with the sensor on the chest and on the thigh. */
export const SESSIONS: readonly [Session, ...Session[]] = [
  {
    title: {en: 'Open and upright', es: 'Abierta y erguida'},
    desc: {
      en: 'Loosen your chest and wake up your back',
      es: 'Suelta el pecho y despierta la espalda',
    },
    picture: 'exercises/playlists/openAndUpright.svg',
    exercises: ['chest_opener', 'seated_march', 'cat_cow'],
  },
  {
    title: {en: 'Shoulders and hips', es: 'Hombros y caderas'},
    desc: {
      en: 'Make room for your shoulders and hips',
      es: 'Da espacio a tus hombros y caderas',
    },
    picture: 'exercises/playlists/shouldersAndHips.svg',
    exercises: ['arm_raise', 'chest_opener', 'bridge'],
  },
  {
    title: {en: 'Steady legs', es: 'Piernas firmes'},
    desc: {
      en: 'Strong legs carry your back',
      es: 'Unas piernas fuertes sostienen tu espalda',
    },
    picture: 'exercises/playlists/steadyLegs.svg',
    exercises: ['cat_cow', 'chair_squat', 'bird_dog'],
  },
];

/**
 * Something to read, page by page; FILM borrows the other members and goes without pages.
 */
interface Article {
  code: string;
  title: Texts;
  desc: Texts;
  /**
   * Plain text without markup. A web address stands in the middle of a sentence, sometimes with a
   * comma or full stop right behind it that is not part of it.
   */
  pages: readonly {title: Texts; text: Texts}[];
}

/**
 * The type promises at least one article, so the first can be taken without a check for undefined;
 * emptying the list would not compile.
 */
export const ARTICLES: readonly [Article, ...Article[]] = [
  {
    code: 'why_backs_ache',
    title: {en: 'Why backs ache', es: 'Por qué duele la espalda'},
    desc: {en: 'Your back likes to move', es: 'A tu espalda le gusta moverse'},
    pages: [
      {
        title: {en: 'Too long in one position', es: 'Demasiado tiempo en una postura'},
        text: {
          en: 'Most backs ache from staying in one position for too long, not from moving.',
          es: 'Casi siempre la espalda duele por pasar demasiado tiempo en la misma postura, no por moverse.',
        },
      },
      {
        title: {en: 'Read more', es: 'Para leer más'},
        text: {
          en: 'What helps is explained at https://www.example.org/back-pain, in a few minutes.',
          es: 'En https://www.example.org/back-pain se explica en pocos minutos qué ayuda.',
        },
      },
    ],
  },
  {
    code: 'small_breaks',
    title: {en: 'Small breaks', es: 'Pausas pequeñas'},
    desc: {en: 'Two minutes are enough', es: 'Dos minutos bastan'},
    pages: [
      {
        title: {en: 'Once an hour', es: 'Una vez por hora'},
        text: {
          en: 'Two minutes on your feet each hour do more than one long walk in the evening. See https://www.example.org/breaks.',
          es: 'Dos minutos de pie cada hora hacen más que un largo paseo por la noche. Más en https://www.example.org/breaks.',
        },
      },
    ],
  },
];

/**
 * Checked against Article without its pages, so title and description can be handled like those of
 * an article, while the code keeps its literal type.
 */
export const FILM = {
  code: 'gentle_moves',
  title: {en: 'Gentle moves', es: 'Movimientos suaves'},
  desc: {
    en: 'Watch, and join in where it feels good.',
    es: 'Mira y acompaña los movimientos que te sienten bien.',
  },
} as const satisfies Omit<Article, 'pages'>;

import {
  ARTICLES,
  EXERCISES,
  type ExerciseCode,
  FILM,
  type Helper,
  nameHelper,
  SESSIONS,
  type Texts,
} from './exercises.ts';
import type {Language} from './policies.ts';

/** Where a playlist stands in its plan. */
interface Place {
  id: number;
  blockId: number;
  /** From 0. */
  block: number;
  /** In its block, from 1. */
  ordinal: number;
  /** In the plan, from 0. */
  position: number;
  doneItems: ReadonlySet<number>;
}

export interface Reader {
  language: Language;
  /** The address of a file of the media folder. */
  toUrl(file: string): string;
}

const SECONDS_PER_REP = 5;
const SECONDS_OF_REST = 20;
const SECONDS_OF_ARTICLE = 120;
const SECONDS_OF_FILM = 34;

/** Later blocks ask for more. */
const MORE_REPS_PER_BLOCK = 2;

const ITEMS_IN_PLAYLIST = 5;

const itemIdOf = (playlistId: number, ordinal: number) => playlistId * 10 + ordinal;

export const listItemIds = (playlistId: number): number[] =>
  Array.from({length: ITEMS_IN_PLAYLIST}, (_, index) => itemIdOf(playlistId, index + 1));

/** The plan goes through the list again and again. */
const pick = <Entry>(entries: readonly [Entry, ...Entry[]], position: number): Entry =>
  entries[position % entries.length] ?? entries[0];

const CUES = {
  demo_get_into_position: 'demoGetIntoPosition',
  demo_coming_up: 'demoComingUp',
  rest_between_sets: 'restBetweenSets',
  exercise_initial_tips: 'exerciseInitialTips',
  three_sec_countdown: 'threeSecCountdown',
  stay_in_position: 'stayInPosition',
  beep_shadow: 'beepShadow',
  beep_slowmotion: 'beepSlowmotion',
  beep_hold: 'beepHold',
} as const;

/** A playlist as GET "/playlist" gives it. */
export function createPlaylist(place: Place, {language, toUrl}: Reader) {
  const {id, position, block} = place;
  const say = (texts: Texts) => texts[language];
  const toSoundUrl = (cue: string) => toUrl(`exercises/sounds/${language}/${cue}.mp3`);

  const createItem = (ordinal: number, {title, desc}: {title: Texts; desc: Texts}) => ({
    id: itemIdOf(id, ordinal),
    ordinal,
    title: say(title),
    desc: say(desc),
    is_done: place.doneItems.has(itemIdOf(id, ordinal)),
  });

  const createHelper = (helper: Helper) => ({
    title: say(nameHelper(helper)),
    assets: {icon: toUrl(`exercises/helpers/${helper}.svg`)},
  });

  const createExercise = (code: ExerciseCode, ordinal: number) => {
    const exercise = EXERCISES[code];
    const {location, axis, direction, range} = exercise.sensor;
    const reps = exercise.reps + block * MORE_REPS_PER_BLOCK;
    return {
      ...createItem(ordinal, exercise),
      code,
      duration_sec: exercise.sets * (reps * SECONDS_PER_REP + SECONDS_OF_REST),
      is_kinetic_chain_open: false,
      is_two_sided: 'isTwoSided' in exercise,
      main_focus: exercise.mainFocus,
      body_position_init: exercise.position,
      sets: exercise.sets,
      reps,
      duration_rest_sec: SECONDS_OF_REST,
      duration_hold_sec: exercise.holdSeconds,
      duration_shortening_sec: 2,
      duration_lengthing_sec: 2,
      sensors: [
        {
          sensor_name: 'tavo_2',
          sensor_location: location,
          movement_axis: axis,
          orientation: 'horizontal',
          direction_of_movement: direction,
          // The backend writes these as texts. The figure's movement ends at the first one, and has to count there.
          rom_max: (range + 1).toFixed(1),
          rom_expected: range.toFixed(1),
        },
      ],
      accessories: {resistance: [], helpers: exercise.helpers.map(createHelper)},
      assets: Object.fromEntries(
        ['live', 'shadow', 'loop'].map(name => [name, toUrl(`exercises/${code}/${name}.json`)]),
      ),
      verbal_instructions: Object.fromEntries(
        Object.entries(CUES).map(([name, cue]) => [name, toSoundUrl(cue)]),
      ),
    };
  };

  const createArticle = (ordinal: number) => {
    const article = pick(ARTICLES, position);
    return {
      ...createItem(ordinal, article),
      code: article.code,
      type: 'education_article',
      duration_sec: SECONDS_OF_ARTICLE,
      items: article.pages.map(({title, text}, index) => ({
        sub_title: say(title),
        text: say(text),
        ...(index === 0 && {file: toUrl('cat.png')}),
        ordinal: index + 1,
      })),
      assets: {icon: toUrl('cat.png')},
      verbal_instructions: null,
    };
  };

  const createFilm = (ordinal: number) => ({
    ...createItem(ordinal, FILM),
    code: FILM.code,
    type: 'education_video',
    duration_sec: SECONDS_OF_FILM,
    items: [{file: toUrl('gentleMoves.mp4'), ordinal: 1}],
    assets: {icon: toUrl('exercises/arm_raise/loop.json')},
    verbal_instructions: {relax_education: toSoundUrl('relaxEducation')},
  });

  const session = pick(SESSIONS, position);
  const [first, second, third] = session.exercises;
  const exercises = [createExercise(first, 1), createExercise(second, 3), createExercise(third, 5)];
  const educations = [createArticle(2), createFilm(4)];
  return {
    id,
    block_id: place.blockId,
    block_order: block + 1,
    code: `playlist_${position + 1}`,
    ordinal: place.ordinal,
    title: say(session.title),
    desc: say(session.desc),
    is_done: false,
    duration_sec: [...exercises, ...educations].reduce((sum, item) => sum + item.duration_sec, 0),
    assets: {top_image: toUrl(session.picture)},
    verbal_instructions: {
      you_did_it: toSoundUrl('youDidIt'),
      how_was_it: toSoundUrl('howWasIt'),
    },
    educations,
    exercises,
  };
}

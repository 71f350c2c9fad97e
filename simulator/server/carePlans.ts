import {EXERCISES, LESSONS} from './exercises.ts';
import {Refusal} from './http.ts';

const BLOCKS = ['Set Foundations', 'Move Forward', 'Increase Strength', 'Back to Active'];
const PLAYLISTS_IN_BLOCK = 3;
const EXERCISES_IN_PLAYLIST = 3;
const SECONDS_PER_EXERCISE = 120;
const SECONDS_PER_LESSON = 60;

/** Joint areas by the questionnaire's answer about where it hurts. */
const JOINT_AREAS: Record<string, {area: string; name: string}> = {
  1: {area: 'neck', name: 'Neck'},
  3: {area: 'upper_back', name: 'Upper Back'},
  4: {area: 'low_back', name: 'Low Back'},
  6: {area: 'hips', name: 'Hips'},
  37: {area: 'knees', name: 'Knees'},
};
const TOTAL_BODY = {area: 'general', name: 'Total Body'};
const FIRST_ANSWER = '4';

/** The answer that stands for each area in the testers' list of plans. */
const ANSWERS_BY_AREA_ID: Record<string, string> = {
  1: '4',
  2: '1',
  6: '37',
  7: '6',
  8: '37',
  9: '37',
};

interface Plan {
  id: number;
  /** The questionnaire's answer that the plan was made for. */
  answerId: string;
  start: string;
  /** How many playlists are done; the next one is current. */
  finished: number;
  /** Items done of the current playlist. */
  doneItems: Set<number>;
}

/** An outline entry is current, done or still to come. */
const progress = (position: number, current: number) => ({
  is_done: position < current,
  is_current: position === current,
});

// Ids tell where a thing stands: plan 2, block 3, playlist 1, item 4 is 20314.
const blockIdOf = (plan: Plan, block: number) => plan.id * 100 + block + 1;
const playlistIdOf = (plan: Plan, position: number) =>
  blockIdOf(plan, Math.floor(position / PLAYLISTS_IN_BLOCK)) * 10 +
  (position % PLAYLISTS_IN_BLOCK) +
  1;

const PLAYLIST_COUNT = BLOCKS.length * PLAYLISTS_IN_BLOCK;

export class CarePlans {
  private readonly plans = new Map<number, Plan>();
  private count = 0;

  /** A new plan takes the place of the one before. */
  create(userId: number, answerId: string): Plan {
    this.count += 1;
    const plan: Plan = {
      id: this.count,
      answerId,
      start: new Date().toISOString().slice(0, 19),
      finished: 0,
      doneItems: new Set(),
    };
    this.plans.set(userId, plan);
    return plan;
  }

  createForArea(userId: number, areaId: string): Plan {
    return this.create(userId, ANSWERS_BY_AREA_ID[areaId] ?? '');
  }

  answerOf(userId: number): string {
    return this.planOf(userId).answerId;
  }

  describe(answerId: string) {
    return JOINT_AREAS[answerId] ?? TOTAL_BODY;
  }

  getStatus(userId: number) {
    const plan = this.planOf(userId);
    const {area, name} = this.describe(plan.answerId);
    const currentBlock = Math.floor(plan.finished / PLAYLISTS_IN_BLOCK);
    return {
      id: plan.id,
      name: `${name} Care Plan`,
      dt_start: plan.start,
      ...progress(0, plan.finished === PLAYLIST_COUNT ? 1 : 0),
      factors: {joint_area: area},
      blocks: BLOCKS.map((block, index) => ({
        id: blockIdOf(plan, index),
        code: `block_${index + 1}`,
        name: block,
        ordinal: index + 1,
        description: `${block}, step by step.`,
        ...progress(index, currentBlock),
        playlists: Array.from({length: PLAYLISTS_IN_BLOCK}, (_, place) => {
          const position = index * PLAYLISTS_IN_BLOCK + place;
          return {
            id: playlistIdOf(plan, position),
            code: `playlist_${position + 1}`,
            name: `Session ${place + 1}`,
            ordinal: place + 1,
            ...progress(position, plan.finished),
          };
        }),
      })),
    };
  }

  /** The next playlists that are not done. */
  getPlaylists(userId: number, amount: number) {
    const plan = this.planOf(userId);
    const positions = Array.from({length: amount}, (_, index) => plan.finished + index);
    return positions
      .filter(position => position < PLAYLIST_COUNT)
      .map(position => this.getPlaylist(plan, position));
  }

  /** When its last item is done, so is the playlist. */
  finishItem(userId: number, itemId: number): void {
    const plan = this.planOf(userId);
    if (plan.finished === PLAYLIST_COUNT) {
      return;
    }
    const {exercises, educations} = this.getPlaylist(plan, plan.finished);
    const items = [...exercises, ...educations].map(({id}) => id);
    if (!items.includes(itemId)) {
      return;
    }
    plan.doneItems.add(itemId);
    if (items.every(id => plan.doneItems.has(id))) {
      plan.finished += 1;
      plan.doneItems.clear();
    }
  }

  /** Makes a block or a playlist the current one again. */
  resetTo(userId: number, elementId: number): void {
    const plan = this.planOf(userId);
    const position = Array.from({length: PLAYLIST_COUNT}, (_, index) => index).find(
      index =>
        playlistIdOf(plan, index) === elementId ||
        blockIdOf(plan, Math.floor(index / PLAYLISTS_IN_BLOCK)) === elementId,
    );
    if (position === undefined) {
      throw new Refusal(404, 'The plan has no such part');
    }
    plan.finished = position;
    plan.doneItems.clear();
  }

  private planOf(userId: number): Plan {
    return this.plans.get(userId) ?? this.create(userId, FIRST_ANSWER);
  }

  private getPlaylist(plan: Plan, position: number) {
    const id = playlistIdOf(plan, position);
    const block = Math.floor(position / PLAYLISTS_IN_BLOCK);
    const itemIdOf = (ordinal: number) => id * 10 + ordinal;
    const isItemDone = (ordinal: number) => plan.doneItems.has(itemIdOf(ordinal));
    const lesson = LESSONS[position % LESSONS.length];
    return {
      id,
      block_id: blockIdOf(plan, block),
      block_order: block + 1,
      code: `playlist_${position + 1}`,
      ordinal: (position % PLAYLISTS_IN_BLOCK) + 1,
      title: `${BLOCKS[block]}, session ${(position % PLAYLISTS_IN_BLOCK) + 1}`,
      desc: lesson?.title,
      is_done: false,
      duration_sec: EXERCISES_IN_PLAYLIST * SECONDS_PER_EXERCISE + SECONDS_PER_LESSON,
      assets: {},
      verbal_instructions: {},
      educations: [
        {
          id: itemIdOf(1),
          code: `lesson_${position + 1}`,
          ordinal: 1,
          title: lesson?.title,
          desc: lesson?.text,
          type: 'education_article',
          items: [{sub_title: lesson?.title, text: lesson?.text, ordinal: 1}],
          is_done: isItemDone(1),
          duration_sec: SECONDS_PER_LESSON,
          assets: {},
          verbal_instructions: {},
        },
      ],
      exercises: Array.from({length: EXERCISES_IN_PLAYLIST}, (_, index) => {
        const exercise = EXERCISES[(position + index) % EXERCISES.length];
        const ordinal = index + 2;
        return {
          id: itemIdOf(ordinal),
          code: exercise?.code,
          ordinal,
          title: exercise?.title,
          desc: exercise?.desc,
          is_done: isItemDone(ordinal),
          duration_sec: SECONDS_PER_EXERCISE,
          is_kinetic_chain_open: false,
          is_two_sided: false,
          main_focus: exercise?.mainFocus,
          body_position_init: exercise?.position,
          sets: exercise?.sets,
          reps: exercise?.reps,
          duration_rest_sec: 20,
          duration_hold_sec: 2,
          duration_shortening_sec: 2,
          duration_lengthing_sec: 2,
          sensors: [],
          accessories: {resistance: [], helpers: []},
          assets: {},
          verbal_instructions: {},
        };
      }),
    };
  }
}

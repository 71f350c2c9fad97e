import {PRESET_PLANS} from '../../src/screens/qa/presetPlans.ts';
import type {Texts} from './exercises.ts';
import {Refusal} from './http.ts';
import {createPlaylist, listItemIds, type Reader} from './playlists.ts';
import type {Language} from './policies.ts';

interface Block {
  name: Texts;
  description: Texts;
}

const BLOCKS: readonly Block[] = [
  {
    name: {en: 'Set Foundations', es: 'Sienta las bases'},
    description: {
      en: 'Get to know your movements, one by one.',
      es: 'Conoce tus movimientos, uno a uno.',
    },
  },
  {
    name: {en: 'Move Forward', es: 'Sigue avanzando'},
    description: {en: 'Move further, with control.', es: 'Llega más lejos, con control.'},
  },
  {
    name: {en: 'Increase Strength', es: 'Gana fuerza'},
    description: {en: 'More repetitions, more strength.', es: 'Más repeticiones, más fuerza.'},
  },
  {
    name: {en: 'Back to Active', es: 'Vuelve a la acción'},
    description: {en: 'Ready for what you love to do.', es: 'Lista para lo que más te gusta.'},
  },
];
const PLAYLISTS_IN_BLOCK = 3;

interface JointArea {
  area: string;
  name: Texts;
}

/** Joint areas by the questionnaire's answer about where it hurts. */
const JOINT_AREAS: Record<string, JointArea> = {
  1: {area: 'neck', name: {en: 'Neck', es: 'Cuello'}},
  3: {area: 'upper_back', name: {en: 'Upper Back', es: 'Espalda alta'}},
  4: {area: 'low_back', name: {en: 'Low Back', es: 'Espalda baja'}},
  6: {area: 'hips', name: {en: 'Hips', es: 'Caderas'}},
  37: {area: 'knees', name: {en: 'Knees', es: 'Rodillas'}},
};
const TOTAL_BODY: JointArea = {area: 'general', name: {en: 'Total Body', es: 'Cuerpo completo'}};
const FIRST_ANSWER = '4';

/** The answer that stands for each area in the testers' list of plans. */
const ANSWERS_BY_AREA_ID: Record<number, string> = {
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
  /** What the user said about finished playlists. */
  feedback: unknown[];
  /** Set for plans of the testers' list. */
  name?: string;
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
      start: new Date().toISOString(),
      finished: 0,
      doneItems: new Set(),
      feedback: [],
    };
    this.plans.set(userId, plan);
    return plan;
  }

  /** A plan of the testers' list. */
  createPreset(userId: number, presentationId: number, areaId: number): void {
    const plan = this.create(userId, ANSWERS_BY_AREA_ID[areaId] ?? '');
    plan.name = PRESET_PLANS.find(
      preset => preset.presentationId === presentationId && preset.areaId === areaId,
    )?.name;
  }

  addFeedback(userId: number, feedback: readonly unknown[]): void {
    this.planOf(userId).feedback.push(...feedback);
  }

  answerOf(userId: number): string {
    return this.planOf(userId).answerId;
  }

  /** The area that the plan is for, and the names of both. */
  describe(answerId: string, language: Language) {
    const {area, name} = JOINT_AREAS[answerId] ?? TOTAL_BODY;
    const planName = {en: `${name.en} Care Plan`, es: `Plan para ${name.es.toLowerCase()}`};
    return {area, name: name[language], planName: planName[language]};
  }

  getStatus(userId: number, language: Language) {
    const plan = this.planOf(userId);
    const {area, planName} = this.describe(plan.answerId, language);
    const currentBlock = Math.floor(plan.finished / PLAYLISTS_IN_BLOCK);
    return {
      id: plan.id,
      name: plan.name ?? planName,
      dt_start: plan.start,
      ...progress(0, plan.finished === PLAYLIST_COUNT ? 1 : 0),
      factors: {joint_area: area},
      blocks: BLOCKS.map((block, index) => ({
        id: blockIdOf(plan, index),
        code: `block_${index + 1}`,
        name: block.name[language],
        ordinal: index + 1,
        description: block.description[language],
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
  getPlaylists(userId: number, amount: number, reader: Reader) {
    const plan = this.planOf(userId);
    const positions = Array.from({length: amount}, (_, index) => plan.finished + index);
    return positions
      .filter(position => position < PLAYLIST_COUNT)
      .map(position => this.getPlaylist(plan, position, reader));
  }

  /** When its last item is done, so is the playlist. */
  finishItem(userId: number, itemId: number): void {
    const plan = this.planOf(userId);
    if (plan.finished === PLAYLIST_COUNT) {
      return;
    }
    const items = listItemIds(playlistIdOf(plan, plan.finished));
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

  private getPlaylist(plan: Plan, position: number, reader: Reader) {
    const block = Math.floor(position / PLAYLISTS_IN_BLOCK);
    return createPlaylist(
      {
        id: playlistIdOf(plan, position),
        blockId: blockIdOf(plan, block),
        block,
        ordinal: (position % PLAYLISTS_IN_BLOCK) + 1,
        position,
        doneItems: plan.doneItems,
      },
      reader,
    );
  }
}

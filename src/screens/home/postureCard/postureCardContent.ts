/*
 * Holds the texts and pictures that the posture card can show: a list of tips and two fixed
 * contents. The hook of the card steps through the tips by id and picks a fixed content by state.
 * The list's type demands at least one tip, so there is a first one to fall back on.
 */
import type {Drawing} from '@/components/icons/Drawing';
import {icons} from '@/components/icons/icons';
import {postureTipImages as pictures} from '@/components/icons/postureTipImages';
import {goodPosture} from '@/constants/postureConstants';
import type {TextKey} from '@/i18n/i18n';

/** What the posture card shows beside its picture. */
export interface PostureCardContent {
  /**
   * A translation key, not the words themselves. For tips it also serves as the card's name in
   * analytics, so renaming a key changes what is reported.
   */
  text: TextKey;
  /**
   * Values to fill into the translated text. The two fixed contents pass none.
   */
  textOptions?: Record<string, string>;
  svg: Drawing;
}

export interface PostureTip extends PostureCardContent {
  /**
   * Stored as the user's last choice. After id 4 comes index 4 % 15 = 4, the tip with id 5; after
   * id 15 comes index 0, the first again.
   */
  id: number;
}

const textOptions = {goodPosture};
/**
 * Lower case, for a text that has the term within a sentence. Only the tip on sleep uses it.
 */
const inSentence = {goodPosture: goodPosture.toLowerCase()};

/** The next tip is found by position `id`, so ids count from 1 in this order. */
export const postureCardWeeklyContent: readonly [PostureTip, ...PostureTip[]] = [
  {id: 1, text: 'looking_better', textOptions, svg: pictures.LookingBetter},
  {id: 2, text: 'breathing_calming_down', textOptions, svg: pictures.BreathingCalmingDown},
  {id: 3, text: 'msk_condition_improved', textOptions, svg: pictures.MskCondition},
  {id: 4, text: 'sleep_improved', textOptions: inSentence, svg: pictures.SleepBetter},
  {id: 5, text: 'heal_faster', textOptions, svg: pictures.HealFaster},
  {id: 6, text: 'taller', textOptions, svg: pictures.Taller},
  {id: 7, text: 'slimmer', textOptions, svg: pictures.Slimmer},
  {id: 8, text: 'blood_circulation', textOptions, svg: pictures.BloodCirculation},
  {id: 9, text: 'digestion', textOptions, svg: pictures.Digestion},
  {id: 10, text: 'minimizes_tension', textOptions, svg: pictures.MinimizesTension},
  {id: 11, text: 'confident', textOptions, svg: pictures.Confident},
  {id: 12, text: 'injury', textOptions, svg: pictures.Injury},
  {id: 13, text: 'positive_mood', textOptions, svg: pictures.PositiveMood},
  {id: 14, text: 'boost_energy', textOptions, svg: pictures.BoostEnergy},
  {id: 15, text: 'improves_concentration', textOptions, svg: pictures.ImprovesConcentration},
];

/** For users whose program has no posture training. */
export const posturePlaceholderContent: PostureCardContent = {
  text: 'posture_placeholder',
  svg: icons.PosturePlaceholder,
};

/** Until the user has been introduced to posture training. */
export const postureUnlockedContent: PostureCardContent = {
  text: 'how_does_posture',
  svg: icons.PostureUnlocked,
};

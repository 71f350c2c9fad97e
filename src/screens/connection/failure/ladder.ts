import {PopupButtonText} from '@/constants/analyticPopups';
import type {TextKey} from '@/i18n/i18n';

/** Where a button of a failure's dialog, or closing it, leads. */
export type WayOut =
  | 'retry'
  /** Another page goes on with the search. */
  | 'handOver'
  | 'withoutSensor'
  | 'gotIt'
  | 'home'
  | 'startAgainAtHome'
  | 'skipPairing'
  | 'support';

export interface LadderButton {
  title: TextKey;
  /** Its name in analytics. */
  buttonText: string;
  leadsTo: readonly WayOut[];
}

/** What the user can do about a failure. */
export interface LadderOffer {
  first: LadderButton;
  second?: LadderButton;
  close: readonly WayOut[];
}

/** One dialog of a ladder that climbs with the number of failed searches. */
export interface LadderStep<Situation> {
  displayName: string;
  /** The dialog comes when this holds at the moment that one of the named values changes. */
  isDue(situation: Situation): boolean;
  askedAt: readonly (keyof Situation)[];
}

export const tryAgain = (...leadsTo: WayOut[]): LadderButton => ({
  title: 'try_again',
  buttonText: PopupButtonText.TRY_AGAIN,
  leadsTo,
});

export const exerciseWithoutSensor = (...leadsTo: WayOut[]): LadderButton => ({
  title: 'exercise_without_sensor',
  buttonText: PopupButtonText.EXERCISE_WITHOUT_SENSOR,
  leadsTo,
});

export const skip = (...leadsTo: WayOut[]): LadderButton => ({
  title: 'skip',
  buttonText: PopupButtonText.SKIP,
  leadsTo,
});

export const gotIt = (...leadsTo: WayOut[]): LadderButton => ({
  title: 'got_it',
  buttonText: PopupButtonText.GOT_IT,
  leadsTo,
});

export const contactSupport: LadderButton = {
  title: 'contact_support',
  buttonText: PopupButtonText.CONTACT_SUPPORT,
  leadsTo: ['support'],
};

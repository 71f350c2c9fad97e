/*
 * Defines the states of the posture card, two groupings of them and their names in analytics. The
 * hook of the card chooses the state; the card's parts only compare against it.
 */
import {PostureCardType} from '@/constants/analyticValues';
import type {TextKey} from '@/i18n/i18n';

/**
 * The numbers start at 0, so Unlocked is falsy. Compare states with ===, not by truthiness.
 */
export enum PostureCardState {
  Unlocked,
  WeeklyPostureCard,
  Active,
  Inactive,
  WeeklyGoalAchieved,
  ComingSoon,
}

/**
 * The same three states for which usePostureCardContent has a content of its own; the others show
 * minutes.
 */
export const postureCardsWithImage: readonly PostureCardState[] = [
  PostureCardState.Unlocked,
  PostureCardState.WeeklyPostureCard,
  PostureCardState.ComingSoon,
];

export const postureCardsWithoutCtaText: readonly PostureCardState[] = [
  PostureCardState.ComingSoon,
  PostureCardState.Active,
  PostureCardState.WeeklyGoalAchieved,
];

/** What analytics call the card in a state; a tip goes by its text key. */
export function postureStateMapper(state: PostureCardState, text: TextKey): string | undefined {
  switch (state) {
    case PostureCardState.Active:
      return PostureCardType.ACTIVE;
    case PostureCardState.Inactive:
      return PostureCardType.CONTINUE;
    case PostureCardState.WeeklyPostureCard:
      return text;
    case PostureCardState.Unlocked:
      return PostureCardType.DISCOVER;
    case PostureCardState.ComingSoon:
      return PostureCardType.COMING_SOON;
    case PostureCardState.WeeklyGoalAchieved:
      // A met goal has no name, so callers have to cope with undefined.
      return undefined;
  }
}

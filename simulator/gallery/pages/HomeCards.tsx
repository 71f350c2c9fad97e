/*
 * Renders the posture, discover and empty playlist cards in their variants, one after another. The
 * posture variants come from a table in this module and the discover cards from the app's own
 * weekly content, so new weekly entries show up here without a change. Taps go to a function that
 * does nothing.
 */
import {Fragment} from 'react';
import {discoverCardWeeklyContent} from '@/constants/discoverCards';
import {DiscoverCard} from '@/screens/discover/DiscoverCard';
import {EmptyPlaylistCard} from '@/screens/home/EmptyPlaylistCard';
import {PostureCard} from '@/screens/home/postureCard/PostureCard';
import {
  postureCardWeeklyContent,
  posturePlaceholderContent,
  postureUnlockedContent,
} from '@/screens/home/postureCard/postureCardContent';
import {PostureCardState} from '@/screens/home/postureCard/postureCardStates';
import {Sample} from '../Sample';

const {Active, ComingSoon, Inactive, Unlocked, WeeklyGoalAchieved, WeeklyPostureCard} =
  PostureCardState;

/**
 * Minutes are set against the uptimeGoal of 120 passed below: 0 is no progress, 35 is part of the
 * way and 125 is just past the goal. Active and Inactive come twice, to show them with and without
 * minutes.
 */
const POSTURE_CARDS = [
  {state: Unlocked, content: postureUnlockedContent, minutes: 0},
  {state: ComingSoon, content: posturePlaceholderContent, minutes: 0},
  {state: Active, content: postureUnlockedContent, minutes: 0},
  {state: Active, content: postureUnlockedContent, minutes: 35},
  {state: WeeklyGoalAchieved, content: postureUnlockedContent, minutes: 125},
  {state: Inactive, content: postureUnlockedContent, minutes: 0},
  {state: Inactive, content: postureUnlockedContent, minutes: 35},
  ...postureCardWeeklyContent.map(content => ({state: WeeklyPostureCard, content, minutes: 0})),
];

const ignore = () => {};

/** The cards that the home pages show below the day's own content. */
export default function HomeCards() {
  // The posture key joins state, text and minutes because no single one is unique: the two Active
  // rows differ in minutes alone. Rows alike in all three would clash.
  return (
    <>
      {POSTURE_CARDS.map(({state, content, minutes}) => (
        <Fragment key={`${state} ${content.text} ${minutes}`}>
          <Sample name={PostureCardState[state]}>{null}</Sample>
          <PostureCard
            currentPostureContent={content}
            onPress={ignore}
            postureCardState={state}
            uptimeGoal={120}
            uptimeInMin={minutes}
          />
        </Fragment>
      ))}
      {discoverCardWeeklyContent.map(content => (
        <Fragment key={content.id}>
          <Sample name="DiscoverCard">{null}</Sample>
          <DiscoverCard currentContent={content} onPress={ignore} />
        </Fragment>
      ))}
      {[false, true].map(isCameraUser => (
        <Fragment key={String(isCameraUser)}>
          <Sample name="EmptyPlaylistCard">{null}</Sample>
          <EmptyPlaylistCard isZntSensorless={isCameraUser} onPress={ignore} />
        </Fragment>
      ))}
    </>
  );
}

/*
 * Tests which state, text and analytics name the posture card gets, and when its tip moves on.
 * Each test runs the real hook against a faked clock that starts at noon on a Thursday, with user
 * data passed as props and the last tip placed in storage beforehand. The helper open renders the
 * hook and lets the stored tip arrive before anything is compared. Time is then moved by hand, so
 * midnight comes when a test wants it.
 */
import {passTime} from '@simulator/testing/passTime';
import {renderHook} from '@testing-library/react-native';
import {POSTURE_WEEKLY_TIPS} from '@/constants/storageKeys';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {PostureCardState, postureStateMapper} from './postureCardStates';
import {usePostureCardContent} from './usePostureCardContent';

const {Active, ComingSoon, Inactive, Unlocked, WeeklyGoalAchieved, WeeklyPostureCard} =
  PostureCardState;
/**
 * A day in milliseconds: 24 * 60 * 60 * 1000.
 */
const DAY = 86_400_000;

let endDays: () => void;

beforeEach(() => {
  jest.useFakeTimers();
  // A Thursday.
  jest.setSystemTime(new Date(2027, 0, 14, 12));
  simulatedPhone.reset();
  // Started after the clock is faked and set, because the midnight test moves that clock. The
  // function it returns is kept for the clean-up.
  endDays = useOnDayChange.start();
});
afterEach(() => {
  // Undone in reverse order: the day watch ends while the fake timers are still in place.
  endDays();
  jest.useRealTimers();
});

interface User {
  isOnboardingDone?: boolean;
  isActive?: boolean;
  hasFeature?: boolean;
  minutes?: number;
  uptimeDay?: string | null;
}

/**
 * Fields left out mean a user who is introduced, has the feature and hasn't trained. The goal is
 * fixed at 60 minutes, and minutes are turned into the seconds that the hook expects.
 */
const open = async (user: User) => {
  const {result, rerender} = await renderHook(
    ({
      isOnboardingDone = true,
      isActive = false,
      hasFeature = true,
      minutes = 0,
      uptimeDay = null,
    }: User) =>
      usePostureCardContent(isOnboardingDone, isActive, hasFeature, {
        upTimeInSec: minutes * 60,
        goalInMin: 60,
        timeStampUptime: uptimeDay,
      }),
    {initialProps: user},
  );
  // The tip is read from storage asynchronously after mounting. Without this step the tests would
  // see the first tip of the list instead of the stored one.
  await passTime(0);
  return {result, rerender};
};

// The first two users are active as well, which shows that a missing feature and a missing
// introduction outrank training. 59.9 minutes are 3594 seconds and must not count as 60.
test.each<[string, User, PostureCardState, string | undefined]>([
  ['no posture program', {hasFeature: false, isActive: true}, ComingSoon, 'Coming soon'],
  ['a new user', {isOnboardingDone: false, isActive: true}, Unlocked, 'Discover'],
  ['training', {isActive: true, minutes: 59.9}, Active, 'Active'],
  ['the goal is met', {isActive: true, minutes: 60}, WeeklyGoalAchieved, undefined],
  ['a pause', {minutes: 1, uptimeDay: '2027-01-14'}, Inactive, 'Continue'],
  ['no training today', {uptimeDay: '2027-01-13'}, WeeklyPostureCard, 'looking_better'],
])('%s', async (_, user, state, analyticsState) => {
  const {postureCardState, postureInfo} = (await open(user)).result.current;
  // Compares the names of the enum members, so a failure prints a word and not a number.
  expect(PostureCardState[postureCardState]).toBe(PostureCardState[state]);
  expect(postureStateMapper(postureCardState, postureInfo.text)).toBe(analyticsState);
});

describe('the tip', () => {
  // Writes the same shape as the hook does: the day as its midnight in UTC, and the id of the tip.
  const store = (day: string, contentId: number) =>
    AsyncStorage.set(POSTURE_WEEKLY_TIPS, {timeStamp: `${day}T00:00:00.000Z`, contentId});
  const read = () => AsyncStorage.get(POSTURE_WEEKLY_TIPS);

  test.each([
    ['is the first one at first', null, null, 'looking_better', 1],
    [
      'changes daily for who trained yesterday',
      {day: '2027-01-13', id: 2},
      '2027-01-13',
      'msk_condition_improved',
      3,
    ],
    [
      'changes weekly for others',
      {day: '2027-01-11', id: 2},
      '2027-01-11',
      'breathing_calming_down',
      2,
    ],
    ['changes on Monday', {day: '2027-01-10', id: 2}, null, 'msk_condition_improved', 3],
    ['begins again after the last one', {day: '2027-01-03', id: 15}, null, 'looking_better', 1],
    ['begins again after an unknown one', {day: '2027-01-14', id: 99}, null, 'looking_better', 1],
  ] as const)('%s', async (_, stored, uptimeDay, text, contentId) => {
    // With null the storage stays empty, as on a first start.
    if (stored) {
      await store(stored.day, stored.id);
    }
    const {result} = await open({uptimeDay});
    expect(result.current.postureInfo.text).toBe(text);
    expect(await read()).toMatchObject({contentId});
  });

  test('goes on at midnight, also when the day before was the last one with training', async () => {
    await store('2027-01-14', 4);
    const {result} = await open({minutes: 5, uptimeDay: '2027-01-14'});
    expect(result.current.postureCardState).toBe(Inactive);
    // From noon to midnight. The user trained on the 14th, so the daily rule holds on the 15th and
    // tip 4 gives way to tip 5.
    await passTime(DAY / 2);
    expect(result.current.postureInfo.text).toBe('heal_faster');
    // Two days without training: from now on the tip stays for the week.
    await passTime(DAY);
    expect(result.current.postureInfo.text).toBe('heal_faster');
    // The day is still the 15th although the clock stands at the 16th: a tip that stays isn't
    // written again.
    expect(await read()).toEqual({timeStamp: '2027-01-15T00:00:00.000Z', contentId: 5});
  });
});

import {reaction} from 'mobx';
import {RootStore} from '../RootStore';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

interface Movement {
  romMax?: number;
  romExpected?: number;
  durationHoldSec?: number;
  directionOfMovement?: string;
}

/** An exercise whose angle the test sets, as the figure on the screen passes it on. */
function startExercise({
  romMax = 90,
  romExpected = 60,
  durationHoldSec = 0,
  directionOfMovement = 'positive',
}: Movement) {
  const root = new RootStore();
  const {exerciseStore, mockSession, userStore} = root;
  root.setAutomationMode(true);
  exerciseStore.setExercise({
    id: 7,
    isTwoSided: false,
    durationHoldSec,
    sensors: [
      {
        sensorName: 'tavo_2',
        sensorLocation: 'chest',
        orientation: 'horizontal',
        movementAxis: 'roll',
        directionOfMovement,
        romMax,
        romExpected,
      },
    ],
  });
  exerciseStore.setSession();
  reaction(() => mockSession.normalizedAngle, exerciseStore.checkNormROE);
  const turnTo = (roll: number) => mockSession.setAngle({pitch: 0, yaw: 0, roll});
  return {root, exerciseStore, userStore, turnTo};
}

const hold = (seconds: number) => jest.advanceTimersByTime(seconds * 1000);

// 60 of 90 degrees count from 47 to 87, and the start reaches to 13.
it.each<[string, Movement, number, readonly number[]]>([
  ['up and down', {}, 1, [20, 46, 60, 30, 0]],
  ['three times', {}, 3, [60, 0, 60, 13, 60, -13]],
  ['to the bounds, which count', {romMax: 100, romExpected: 70}, 2, [55, 15, 85, -15]],
  ['not far enough', {}, 0, [46, 0, 46, 0]],
  ['trembling at the top', {}, 1, [60, 46, 60, 46, 60]],
  ['halfway back only', {}, 1, [60, 14, 60, 14, 60]],
  ['much too far, and through the range on the way back', {}, 1, [88, 60, 0]],
  ['the wrong way', {}, 0, [-60, 0, -60]],
  ['the other way, as asked', {directionOfMovement: 'negative'}, 1, [-60, 0]],
  // 20 of 90 degrees count from 7 on, within the range of the start.
  ['a small movement', {romExpected: 20}, 1, [5, 8, 10, 12, 20, 12, 10, 8]],
  ['a small movement twice', {romExpected: 20}, 2, [5, 8, 20, 8, 5, 8, 20]],
  ['a very small movement twice', {romExpected: 10}, 2, [0, 8, 1, 0, 8]],
  // Taken for 95 percent of the range.
  ['more than the range', {romMax: 60, romExpected: 90}, 1, [45, 50, 0]],
])('%s', (_, movement, repetitions, angles) => {
  const {userStore, turnTo} = startExercise(movement);
  angles.forEach(turnTo);
  expect(userStore.currentReps).toBe(repetitions);
});

it('counts a hold when its seconds are full, also with a break', () => {
  const {exerciseStore, userStore, turnTo} = startExercise({durationHoldSec: 3});
  turnTo(60);
  hold(2.5);
  turnTo(30);
  hold(10);
  expect([userStore.currentReps, exerciseStore.counter]).toEqual([0, 1]);
  turnTo(61);
  hold(0.9);
  expect(userStore.currentReps).toBe(0);
  hold(10);
  expect(userStore.currentReps).toBe(1);

  turnTo(0);
  turnTo(60);
  hold(2.9);
  expect(userStore.currentReps).toBe(1);
  hold(0.1);
  expect(userStore.currentReps).toBe(2);
});

it('counts a hold in the starting position again, though the user keeps still', () => {
  const {exerciseStore, userStore} = startExercise({romExpected: 5, durationHoldSec: 3});
  for (const repetitions of [1, 2]) {
    // As after a rest.
    exerciseStore.checkNormROE();
    hold(3);
    expect(userStore.currentReps).toBe(repetitions);
  }
});

it('counts nothing after the exercise was left or the sensor lost during a hold', () => {
  const left = startExercise({durationHoldSec: 3});
  left.turnTo(60);
  hold(2);
  left.exerciseStore.repAccomplished();
  const lost = startExercise({durationHoldSec: 3});
  lost.turnTo(60);
  lost.root.setAutomationMode(false);
  lost.exerciseStore.checkNormROE();
  hold(10);
  expect([left.userStore.currentReps, lost.userStore.currentReps]).toEqual([0, 0]);
  expect(left.exerciseStore.counter).toBe(3);
});

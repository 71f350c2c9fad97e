/*
 * Renders the Training page in a navigation container, with started stores and a simulated sensor,
 * and plays exercises through as a user would. openExercise prepares the plan, the connection and
 * the page, after which the tests move the sensor, press buttons and let time pass. The passing of
 * time is what brings countdowns, rests and time limits to their end, so the seconds between two
 * steps are part of each test.
 */
import {NavigationContainer} from '@react-navigation/native';
import type {SensorFault} from '@simulator/sensor/SensorFaults';
import {createAnimation} from '@simulator/testing/createAnimation';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {placeSensor} from '@simulator/testing/placeSensor';
import {startAs} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {Text} from '@/components/common/Text';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import type {ExerciseRecord} from '@/database/playlistSchemas';
import {ConnectionMode} from '@/device/sensorCodes';
import {backButton} from '@/platform/backButton';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {navigationRef} from '@/services/navigation/navigationRef';
import {StoreContext} from '@/stores/useStore';
import {Training} from './Training';

const Stack = createTestStack();

// Each request gets the same generated animation, whatever its URL, so the figure needs no
// network.
globalThis.fetch = async () => new Response(JSON.stringify(createAnimation(60)));

/**
 * Where the flow goes after a finished exercise. Its text on the screen shows that the navigation
 * has happened.
 */
const NextItem = () => <Text isNotTranslated>The next item</Text>;

testWorld.renewForEachTest();
// The queue does not belong to a single test, so a dialog left in it could turn up in the next
// one.
beforeEach(() => ModalQueueService.clear());

/** The first exercise of a new plan, with its sensor on. */
async function openExercise(changes: Partial<ExerciseRecord>) {
  const sensor = placeSensor();
  const store = await startAs('kim@example.com');
  const {carePlanStore, exerciseStore, peripheralStore} = store;
  await inTime(carePlanStore.refreshCPAndPL(true));
  // The changes go into each exercise of each playlist, so it does not matter which one the plan
  // opens with.
  const playlists = carePlanStore.playlists.map(playlist => ({
    ...playlist,
    exercises: playlist.exercises.map(exercise => ({...exercise, ...changes})),
  }));
  carePlanStore.setPlaylists(playlists);
  // Not awaited: the 20 seconds that pass next give the connection its time.
  void peripheralStore.connectWithRetries({retries: 1, mode: ConnectionMode.MSK});
  await passTime(20_000);
  // Read from the store again, so that it is the exercise with the changes in it.
  const [exercise] = carePlanStore.playlist?.exercises ?? [];
  if (!exercise) {
    throw new Error('The plan begins without an exercise');
  }
  exerciseStore.setExercise(exercise);
  await render(
    <StoreContext.Provider value={store}>
      <SheetLayer>
        <NavigationContainer ref={navigationRef}>
          <Stack.Navigator>
            <Stack.Screen
              component={Training}
              initialParams={{workoutId: exercise.id, playlistLength: 5}}
              name="Training"
            />
            <Stack.Screen component={NextItem} name="ExerciseStack" />
          </Stack.Navigator>
        </NavigationContainer>
      </SheetLayer>
    </StoreContext.Provider>,
  );
  // A function, so that each call sees the state of that moment.
  const isDone = () => carePlanStore.playlist?.exercises[0]?.isDone;
  return {sensor, store, isDone};
}

/** Second by second, since the page draws only in between. */
const pass = async (seconds: number) => {
  for (let second = 0; second < seconds; second += 1) {
    await passTime(1000);
  }
};

const press = (name: string) => fireEvent.press(screen.getByRole('button', {name}));

const sensorOf = (romMax: number, romExpected: number): ExerciseRecord['sensors'] => [
  {
    sensorName: 'tavo_2',
    sensorLocation: 'chest',
    orientation: 'horizontal',
    movementAxis: 'pitch',
    directionOfMovement: 'positive',
    romMax,
    romExpected,
  },
];

test('the sensor counts the sets of an exercise by the range of that exercise', async () => {
  // Subscribed before the page is rendered, to hear a press of the back button that the page lets
  // through.
  const leave = jest.fn(() => true);
  backButton.subscribe(leave);
  const {sensor, store, isDone} = await openExercise({
    sets: 2,
    reps: 2,
    durationHoldSec: 0,
    sensors: sensorOf(30, 15),
  });
  // Gives the countdown and the calibration their time, since movements before them are not
  // counted.
  await pass(12);
  // 12 degrees are less than the 15 of romExpected and still count as a repetition. Each raise has
  // its own time, so after two seconds one of the two is counted.
  sensor.raise({times: 2, degrees: 12, seconds: 1});
  await pass(2);
  expect(store.userStore.currentReps).toBe(1);
  await pass(3);
  expect(screen.getByText('Great job!')).toBeTruthy();
  // Lets the praise and the rest run out, until the second set is under way and offers its Pause
  // button.
  await pass(12);
  expect(store.userStore.currentSets).toBe(2);

  // Not while the user pauses.
  await press('Pause');
  sensor.raise({times: 1, degrees: 12, seconds: 1});
  await pass(4);
  await press('Resume');
  await pass(1);
  expect(store.userStore.currentReps).toBe(0);
  // The first one, too, though the sensor has been silent since the rest.
  sensor.raise({times: 2, degrees: 12, seconds: 0.2});
  await pass(2);
  // The exercise is done before the page moves on. The back button is pressed in just this gap,
  // and the next item appears only with the seconds after it.
  expect(isDone()).toBe(true);
  simulatedPhone.turn({isBackPressed: true});
  expect(leave).not.toHaveBeenCalled();
  await pass(3);
  expect(screen.getByText('The next item')).toBeTruthy();
});

test.each<[string, SensorFault]>([
  ['refuses to calibrate', {effect: 'refuse', exchange: 'write'}],
  [
    'never says that it has calibrated',
    {effect: 'never answer', exchange: 'notify', characteristic: 'bac2', after: 1},
  ],
])('an exercise goes on when its sensor %s', async (_, fault) => {
  const {sensor, store, isDone} = await openExercise({sets: 1});
  await pass(12);
  // Added once the exercise is under way, so that the calibration which Restart asks for is the
  // one to meet it.
  sensor.faults.add(fault);
  await press('Restart');
  // Long enough for the countdown, the limit of the calibration and the delay before the failure
  // is shown.
  await pass(14);
  await press('Exercise without a sensor');
  await pass(1);
  // The choice is kept with the user and so outlasts this exercise.
  expect(store.userStore.currentUser?.withSensor).toBe(false);
  await press('Finish');
  expect(isDone()).toBe(true);
});

test('an exercise goes on when its sensor comes back, however long the sensor takes', async () => {
  const {sensor} = await openExercise({sets: 1});
  await pass(12);
  await act(() => sensor.turn({place: 'away'}));
  await pass(5);
  sensor.turn({place: 'near'});
  // The sensor is near again but slow to be read, so the new connection takes longer than usual.
  sensor.faults.add({effect: 'delay', exchange: 'read'});
  await press('Try again');
  await pass(12);
  // The controls are drawn only while nothing lies over the exercise, so this button proves that
  // it goes on.
  expect(screen.getByRole('button', {name: 'Pause'})).toBeTruthy();
});

import {openWorkout} from '@simulator/testing/openWorkout';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, screen} from '@testing-library/react-native';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {AudioService} from '@/services/audio/AudioService';
import {ExerciseInstruction} from './ExerciseInstruction';

testWorld.renewForEachTest();

const openDemo = (hasMedium?: (address: string) => boolean) =>
  openWorkout({
    pages: {Demo: ExerciseInstruction},
    choose: ({carePlanStore, userStore}) => {
      userStore.setIsExercisingWithSensor(false);
      return carePlanStore.playlist?.exercises[0];
    },
    hasMedium,
  });

const press = (name: string) => fireEvent.press(screen.getByRole('button', {name}));
const isTraining = () => screen.queryByText(/^Training/) !== null;

test('the exercise starts by itself after 25 s, not counting a pause', async () => {
  await openDemo();
  await passTime(10_000);
  await press('Pause');
  await passTime(60_000);
  await press('Resume');
  await passTime(14_000);
  expect(isTraining()).toBe(false);
  await passTime(1500);
  expect(isTraining()).toBe(true);
});

test('both cues are spoken, one after the other, and not during a pause', async () => {
  simulatedPhone.turn({soundLength: 3000});
  const {item} = await openDemo();
  const urls = Object.entries(item?.verbalInstructions ?? {});
  const listen = () => urls.find(([, url]) => url && AudioService.isPlaying(url))?.[0];
  await press('Pause');
  await passTime(5000);
  expect(listen()).toBeUndefined();
  await press('Resume');
  await passTime(1000);
  expect(listen()).toBe('demoComingUp');
  await press('Pause');
  await passTime(5000);
  expect(listen()).toBeUndefined();
  await press('Resume');
  await passTime(1500);
  expect(listen()).toBe('demoComingUp');
  await passTime(1000);
  expect(listen()).toBe('demoGetIntoPosition');
  await press('Replay');
  await passTime(1000);
  expect(listen()).toBe('demoComingUp');
});

test.each([
  [
    'skipped by the user',
    async () => {
      await press('Skip exercise');
      await passTime(1000);
    },
    '{"isPlaylistFinished":true}',
  ],
  [
    'left for another app',
    async () => {
      await act(async () => simulatedPhone.turn({appState: 'background'}));
      await passTime(1000);
    },
    '{"isPlaylistInterrupted":true}',
  ],
])('a last exercise without its animation, %s, is done', async (_, leave, params) => {
  const {store, item} = await openDemo(address => !address.endsWith('loop.json'));
  await passTime(1000);
  await leave();
  expect(screen.getByText(`MainStack {"screen":"Home","params":${params}}`)).toBeTruthy();
  const {playlist} = store.carePlanStore;
  expect(playlist?.exercises.find(({id}) => id === item?.id)?.isDone).toBe(true);
  expect(testWorld.count('POST /item/action')).toBe(1);
});

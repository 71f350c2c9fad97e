import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {inTime, testWorld} from '@simulator/testing/testWorld';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {AudioService} from '@/services/audio/AudioService';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import type {RootStore} from '@/stores/RootStore';
import {StoreContext} from '@/stores/useStore';
import {Education} from './education/Education';
import {WorkoutSuccess} from './summary/WorkoutSuccess';

jest.mock('@/services/navigation/navigationUtils', () => ({
  ...jest.requireActual('@/services/navigation/navigationUtils'),
  goToHomeTab: jest.fn(),
}));

const KIM = 'kim@example.com';
const Stack = createTestStack();

globalThis.fetch = async address =>
  new Response('a sound', {status: String(address).endsWith('.mp3') ? 200 : 404});

testWorld.renewForEachTest();
beforeEach(async () => {
  ModalQueueService.clear();
  await AssetsRepository.clearRepository();
  await AudioService.unloadAudio();
});

let store: RootStore;

/** Everything is done but the last item, which is a lesson. */
const openLastLesson = async () => {
  store = await startAs(KIM);
  const {carePlanStore} = store;
  await inTime(carePlanStore.refreshCPAndPL(true));
  const lesson = carePlanStore.playlist?.educations.at(-1);
  const playlistId = carePlanStore.playlist?.id;
  const params = {workoutId: lesson?.id, playlistId, playlistLength: lesson?.ordinal};
  await render(
    <StoreContext.Provider value={store}>
      <SheetLayer>
        <NavigationContainer>
          <Stack.Navigator>
            <Stack.Screen component={Education} initialParams={params} name="Education" />
            <Stack.Screen component={WorkoutSuccess} name="WorkoutSuccess" />
          </Stack.Navigator>
        </NavigationContainer>
      </SheetLayer>
    </StoreContext.Provider>,
  );
  await passTime(100);
  return {lesson, playlistId};
};

const answer = async (question: string, action: 'increment' | 'decrement') => {
  const slider = screen.getByLabelText(question, {exact: true});
  await fireEvent(slider, 'accessibilityAction', {nativeEvent: {actionName: action}});
  await passTime(1500);
};

test.each(['play', 'fail to load', 'fail to start'] as const)(
  'the end of a workout is recorded and leads home, when sounds %s',
  async sounds => {
    simulatedPhone.turn({sounds});
    const {lesson, playlistId} = await openLastLesson();
    await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
    expect(store.carePlanStore.playlistItems.find(({id}) => id === lesson?.id)?.isDone).toBe(true);

    await passTime(1500);
    expect(screen.getByText('Well done!')).toBeTruthy();
    await passTime(5000);
    await passTime(1500);
    expect(screen.queryByText('Submit answers')).toBeNull();
    await answer('How hard was this session?', 'increment');
    await answer('What was your pain level over the last 24 hours?', 'decrement');

    await fireEvent.press(screen.getByText('Submit answers'));
    await passTime(1000);
    const sent = testWorld.calls.filter(({path}) => path.endsWith('/playlist/feedback'));
    expect(sent.map(({body}) => body)).toEqual([
      [{playlist_id: playlistId, difficulty: 6, pain: 4, dt: expect.stringMatching(/T.*Z$/)}],
    ]);

    expect(screen.getByText('Great Job!')).toBeTruthy();
    await passTime(10_000);
    expect(goToHomeTab).toHaveBeenLastCalledWith({isPlaylistFinished: true});
  },
);

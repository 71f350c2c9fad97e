import {openWorkout} from '@simulator/testing/openWorkout';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {fireEvent, screen} from '@testing-library/react-native';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Education} from './education/Education';
import {WorkoutSuccess} from './summary/WorkoutSuccess';

testWorld.renewForEachTest();

const answer = async (question: string, action: 'increment' | 'decrement') => {
  const slider = screen.getByLabelText(question, {exact: true});
  await fireEvent(slider, 'accessibilityAction', {nativeEvent: {actionName: action}});
  await passTime(1500);
};

test.each(['play', 'fail to load', 'fail to start'] as const)(
  'the end of a workout is recorded and leads home, when sounds %s',
  async sounds => {
    simulatedPhone.turn({sounds});
    const {store, item, playlistId} = await openWorkout({
      pages: {Education, WorkoutSuccess},
      choose: ({carePlanStore}) => carePlanStore.playlist?.educations.at(-1),
      // A film that the server lacks counts as skipped.
      hasMedium: address => !address.endsWith('.mp4'),
    });
    expect(store.carePlanStore.playlistItems.find(({id}) => id === item?.id)?.isDone).toBe(true);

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
    expect(
      screen.getByText('MainStack {"screen":"Home","params":{"isPlaylistFinished":true}}'),
    ).toBeTruthy();
  },
);

/*
 * Shows the shared ComingScreen with a done picture and a way back after a workout; it holds no
 * state.
 */
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const WorkoutSuccess = withStores(function WorkoutSuccess() {
  return (
    <ComingScreen
      hasBack
      picture={icons.DoneIndicatorImage}
      text="coming_workout_success"
      title="workout_success_title"
    />
  );
});

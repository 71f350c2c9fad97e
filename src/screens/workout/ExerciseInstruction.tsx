/*
 * Shows the shared ComingScreen in place of exercise instructions, without asking for a back
 * control; it holds no state.
 */
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const ExerciseInstruction = withStores(function ExerciseInstruction() {
  return (
    <ComingScreen
      picture={icons.BkgFirstEngage}
      text="coming_exercise_instruction"
      title="instructions"
    />
  );
});

import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const PtSchedule = withStores(function PtSchedule() {
  return (
    <ComingScreen
      hasBack
      picture={icons.IconNoPtAssigned}
      text="coming_pt_schedule"
      title="schedule_video_call"
    />
  );
});

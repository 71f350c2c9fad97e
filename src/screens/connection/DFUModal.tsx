import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const DFUModal = withStores(function DFUModal() {
  return (
    <ComingScreen
      hasBack
      picture={icons.ConnectSensorToCable}
      text="coming_dfu_modal"
      title="sensor_update"
    />
  );
});

import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {MSKHomeWrapper} from '@/screens/qa';

export const MSKHome = withStores(function MSKHome() {
  return (
    <MSKHomeWrapper>
      <ComingScreen picture={icons.BkgFirstEngage} text="coming_msk_home" title="exercises_label" />
    </MSKHomeWrapper>
  );
});

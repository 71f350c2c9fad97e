import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const PersonalInfo = withStores(function PersonalInfo() {
  return (
    <ComingScreen picture={icons.IconPolicyInfo} text="coming_personal_info" title="PersonalInfo" />
  );
});

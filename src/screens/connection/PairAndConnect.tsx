import {useNavigation} from '@react-navigation/native';
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const PairAndConnect = withStores(function PairAndConnect() {
  useNavigationHeader({navigation: useNavigation()});
  return (
    <ComingScreen
      picture={icons.PairedSearchingImage}
      text="coming_pair_and_connect"
      title="pair_my_sensor"
    />
  );
});

import {useNavigation} from '@react-navigation/native';
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const Connect = withStores(function Connect() {
  useNavigationHeader({navigation: useNavigation()});
  return (
    <ComingScreen
      picture={icons.PairedSearchingImage}
      text="coming_connect"
      title="connect_your_sensor_title"
    />
  );
});

import {useIsFocused} from '@react-navigation/native';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {ComingScreen} from '@/screens/common/ComingScreen';
import {SensorButton} from '@/screens/common/SensorButton';
import {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';

export const PostureHome = withStores(function PostureHome({useTavo}: StoreProps) {
  const {isConnected} = useTavo();
  return (
    <BatteryWrapper
      isConnected={isConnected}
      isFocused={useIsFocused()}
      screenName={AnalyticScreens.PostureHome}
    >
      <ComingScreen
        picture={icons.PosturePlaceholder}
        text="coming_posture_home"
        title="training_your_posture"
      >
        <SensorButton />
      </ComingScreen>
    </BatteryWrapper>
  );
});

import {useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {Button} from '@/components/molecules/Button';
import {StartingPoint} from '@/constants/connectionFlowConstants';
import {NavigationOptions} from '@/constants/navigationOptions';
import {goToPostureSAOnboardingConnectionScreen} from '@/services/navigation/goToPostureSAOnboardingConnectionScreen';
import {useStore} from '@/stores/useStore';

/** Leads to pairing the sensor. */
export const SensorButton = observer(function SensorButton() {
  const navigation = useNavigation();
  const {hasPaired, isPostureStandaloneUser} = useStore().userStore;
  const connect = () => {
    if (hasPaired) {
      const startingPoint = isPostureStandaloneUser
        ? StartingPoint.PostureSAOnboarding
        : StartingPoint.ConnectScreen;
      navigation.navigate('ConnectionStack', {screen: 'Connect', params: {startingPoint}});
    } else if (isPostureStandaloneUser) {
      goToPostureSAOnboardingConnectionScreen(navigation, NavigationOptions.navigate);
    } else {
      navigation.navigate('ConnectionStack', {screen: 'PairAndConnect'});
    }
  };
  return (
    <Button onPress={connect}>{hasPaired ? 'connect_your_sensor_title' : 'pair_my_sensor'}</Button>
  );
});

import {useNavigation} from '@react-navigation/native';
import {observer} from 'mobx-react-lite';
import {Button} from '@/components/molecules/Button';
import {useStore} from '@/stores/useStore';

/** Leads to pairing the sensor. */
export const SensorButton = observer(function SensorButton() {
  const {navigate} = useNavigation();
  const {hasPaired} = useStore().userStore;
  return (
    <Button
      onPress={() =>
        navigate('ConnectionStack', {screen: hasPaired ? 'Connect' : 'PairAndConnect'})
      }
    >
      {hasPaired ? 'connect_your_sensor_title' : 'pair_my_sensor'}
    </Button>
  );
});

import {createStackNavigator} from '@react-navigation/stack';
import {ExerciseHeader} from '@/components/headers/ExerciseHeader';
import {useTranslation} from '@/i18n/useTranslation';
import type {PlacementStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {SensorPlacement} from '../screens';
import {fade, stackOptions} from '../stackOptions';

const Stack = createStackNavigator<PlacementStackParams, 'PlacementStack'>();

export function PlacementStack() {
  const {t} = useTranslation();
  const header = () => <ExerciseHeader title={t('sensor_placement')} />;
  return (
    <Stack.Navigator
      id="PlacementStack"
      screenLayout={screenLayout}
      screenOptions={{...stackOptions, ...fade, header}}
    >
      <Stack.Screen component={SensorPlacement} name="SensorPlacement" />
    </Stack.Navigator>
  );
}

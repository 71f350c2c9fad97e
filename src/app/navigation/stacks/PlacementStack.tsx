import {createStackNavigator} from '@react-navigation/stack';
import {ExerciseHeader} from '@/components/headers/ExerciseHeader';
import type {PlacementStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {SensorPlacement} from '../screens';
import {fade, stackOptions} from '../stackOptions';

const Stack = createStackNavigator<PlacementStackParams, 'PlacementStack'>();

const screenOptions = {
  ...stackOptions,
  ...fade,
  header: () => <ExerciseHeader title="Place the Sensor" />,
};

export const PlacementStack = () => (
  <Stack.Navigator id="PlacementStack" screenLayout={screenLayout} screenOptions={screenOptions}>
    <Stack.Screen component={SensorPlacement} name="SensorPlacement" />
  </Stack.Navigator>
);

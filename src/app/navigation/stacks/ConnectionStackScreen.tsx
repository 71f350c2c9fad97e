import {createStackNavigator} from '@react-navigation/stack';
import type {ConnectionStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {Connect, KitWaiting, PairAndConnect} from '../screens';
import {stackOptions} from '../stackOptions';
import {topNavigationScreenOptions} from '../topNavigationScreenOptions';

const Stack = createStackNavigator<ConnectionStackParams, 'ConnectionStack'>();

export const ConnectionStackScreen = () => (
  <Stack.Navigator
    id="ConnectionStack"
    initialRouteName="PairAndConnect"
    screenLayout={screenLayout}
    screenOptions={props => ({...stackOptions, ...topNavigationScreenOptions(props)})}
  >
    <Stack.Screen component={PairAndConnect} name="PairAndConnect" />
    <Stack.Screen component={KitWaiting} name="KitWaiting" />
    <Stack.Screen component={Connect} name="Connect" />
  </Stack.Navigator>
);

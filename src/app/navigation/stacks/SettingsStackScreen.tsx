import {createStackNavigator} from '@react-navigation/stack';
import {observer} from 'mobx-react-lite';
import type {SettingsStackParams} from '@/services/navigation/routes';
import {useStore} from '@/stores/useStore';
import {screenLayout} from '../screenLayout';
import {
  ContactUs,
  MyAccount,
  MySensor,
  PersonalInfo,
  Range,
  SensorSettings,
  Settings,
  Vibration,
  VideoGuides,
} from '../screens';
import {stackOptions, withoutGestures} from '../stackOptions';
import {settingsStackHeader} from './settingsStackHeader';

const Stack = createStackNavigator<SettingsStackParams, 'SettingsStack'>();

export const SettingsStackScreen = observer(function SettingsStackScreen() {
  const {isZNTSensorless} = useStore().userStore;
  return (
    <Stack.Navigator
      id="SettingsStack"
      initialRouteName="Settings"
      screenLayout={screenLayout}
      screenOptions={props => ({...stackOptions, ...settingsStackHeader(props)})}
    >
      <Stack.Screen component={Settings} name="Settings" />
      <Stack.Screen component={MyAccount} name="MyAccount" />
      <Stack.Screen component={ContactUs} name="ContactUs" />
      {!isZNTSensorless && <Stack.Screen component={SensorSettings} name="SensorSettings" />}
      <Stack.Screen component={Vibration} name="Vibration" />
      {/* Its slider begins where a swipe would go back. */}
      <Stack.Screen component={Range} name="Range" options={withoutGestures} />
      {!isZNTSensorless && <Stack.Screen component={MySensor} name="MySensor" />}
      <Stack.Screen component={VideoGuides} name="VideoGuides" />
      <Stack.Screen component={PersonalInfo} name="PersonalInfo" />
    </Stack.Navigator>
  );
});

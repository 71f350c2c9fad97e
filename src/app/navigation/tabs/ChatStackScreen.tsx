import {createStackNavigator} from '@react-navigation/stack';
import type {ChatStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {Chat, Conversation} from '../screens';
import {fade, flatHeader, stackOptions, withoutGestures, withoutHeader} from '../stackOptions';

const Stack = createStackNavigator<ChatStackParams, 'ChatStack'>();

const screenOptions = {...stackOptions, ...fade, ...flatHeader, ...withoutGestures};

export const ChatStackScreen = () => (
  <Stack.Navigator
    id="ChatStack"
    initialRouteName="Chat"
    screenLayout={screenLayout}
    screenOptions={screenOptions}
  >
    <Stack.Screen component={Chat} name="Chat" options={withoutHeader} />
    <Stack.Screen component={Conversation} name="Conversation" options={{title: ''}} />
  </Stack.Navigator>
);

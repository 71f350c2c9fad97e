import {createStackNavigator} from '@react-navigation/stack';
import type {ChatStackParams} from '@/services/navigation/routes';
import {screenLayout} from '../screenLayout';
import {Chat, Conversation} from '../screens';
import {fade, stackOptions, withoutGestures, withoutHeader} from '../stackOptions';

const Stack = createStackNavigator<ChatStackParams, 'ChatStack'>();

const screenOptions = {...stackOptions, ...fade, ...withoutHeader, ...withoutGestures};

export const ChatStackScreen = () => (
  <Stack.Navigator
    id="ChatStack"
    initialRouteName="Chat"
    screenLayout={screenLayout}
    screenOptions={screenOptions}
  >
    <Stack.Screen component={Chat} name="Chat" />
    <Stack.Screen component={Conversation} name="Conversation" />
  </Stack.Navigator>
);

import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {act, render} from '@testing-library/react-native';
import {NativeModules, StatusBar} from 'react-native';
import {LightStatusBar} from './LightStatusBar';

const LightPage = () => null;

test('a dark page gives the status bar back while another page lies above it', async () => {
  const styles: string[] = [];
  jest
    .spyOn(NativeModules.StatusBarManager, 'setStyle')
    .mockImplementation(style => styles.push(String(style)));
  const Stack = createTestStack();
  const page = createNavigationContainerRef<{Film: undefined; Chat: undefined}>();
  await render(
    <>
      <StatusBar barStyle="dark-content" />
      <NavigationContainer ref={page}>
        <Stack.Navigator>
          <Stack.Screen component={LightStatusBar} name="Film" />
          <Stack.Screen component={LightPage} name="Chat" />
        </Stack.Navigator>
      </NavigationContainer>
    </>,
  );
  await act(async () => page.navigate('Chat'));
  await act(async () => page.goBack());
  expect(styles).toEqual(['light-content', 'dark-content', 'light-content']);
});

import {createNavigationContainerRef, NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {openWithSensor} from '@simulator/testing/openWithSensor';
import {passTime} from '@simulator/testing/passTime';
import {testWorld} from '@simulator/testing/testWorld';
import {fireEvent, screen} from '@testing-library/react-native';
import {MySensor} from './MySensor';

testWorld.renewForEachTest();

const Stack = createTestStack();
const navigation = createNavigationContainerRef();

test('the way to a new sensor leaves the old one behind', async () => {
  const {store} = await openWithSensor(
    <NavigationContainer ref={navigation}>
      <Stack.Navigator>
        <Stack.Screen component={MySensor} name="MySensor" />
        <Stack.Screen name="ConnectionStack">{() => null}</Stack.Screen>
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByText('OrvelloTAVO2')).toBeTruthy();
  expect(screen.getByText('B 2.6.8')).toBeTruthy();

  await fireEvent.press(screen.getByRole('button', {name: 'Pair new sensor?'}));
  await passTime(1000);
  expect(store.userStore.pairedDevices).toEqual([]);
  expect(store.peripheralStore.connectedDevices.size).toBe(0);
  expect(screen.getByText(/^You haven’t set up/)).toBeTruthy();
  expect(navigation.getCurrentRoute()).toMatchObject({
    name: 'ConnectionStack',
    params: {screen: 'PairAndConnect', params: {startingPoint: 'SettingsScreen'}},
  });
});

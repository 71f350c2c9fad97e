import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {StoreContext} from '@/stores/useStore';
import {PersonalInfo} from './PersonalInfo';

testWorld.renewForEachTest();

const Stack = createTestStack();

const press = async (name: string | RegExp) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await passTime(700);
};

test('saving sends what the user has told, and makes up neither a birthday nor a gender', async () => {
  ModalQueueService.clear();
  const store = await startAs('peter@example.com');
  await render(
    <StoreContext value={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={PersonalInfo} name="PersonalInfo" />
        </Stack.Navigator>
      </NavigationContainer>
    </StoreContext>,
  );
  await press(/^Your current weight/);
  const slider = screen.getByRole('adjustable');
  await fireEvent(slider, 'accessibilityAction', {nativeEvent: {actionName: 'increment'}});
  await press('OK');
  expect(screen.getByText('157 lbs')).toBeTruthy();
  await press('Save');

  const {user, config} = testWorld.account('peter@example.com');
  expect(user).toMatchObject({weight: 71});
  expect(user.dt_bd ?? null).toBeNull();
  expect(user.gender ?? null).toBeNull();
  expect(config).toMatchObject({unit_weight: 'lbs', unit_height: 'cm'});
});

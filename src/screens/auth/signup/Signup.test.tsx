import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {startStores} from '@simulator/testing/startStores';
import {settle, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {navigationRef} from '@/services/navigation/navigationRef';
import {StoreContext} from '@/stores/useStore';
import {startAgainAt} from '../shared/authNavigation';
import {Signup} from './Signup';

testWorld.renewForEachTest();

const Stack = createStackNavigator();
const CodePage = () => null;
const pass = (ms?: number) => act(() => settle(ms));

const press = async (name: string) => {
  await fireEvent.press(screen.getByRole('button', {name}));
  await pass(1000);
};

const ENTRIES = {
  'First name': 'Alex',
  'Last name': 'Miller',
  'Phone number': '4152000001',
  Email: 'alex@example.com',
  Password: 'Upright-1',
};

beforeEach(async () => {
  ModalQueueService.clear();
  await render(
    <StoreContext.Provider value={await startStores()}>
      <NavigationContainer ref={navigationRef}>
        <Stack.Navigator>
          <Stack.Screen component={Signup} name="Signup" />
          <Stack.Screen component={CodePage} name="VerificationCode" />
        </Stack.Navigator>
      </NavigationContainer>
    </StoreContext.Provider>,
  );
  for (const [label, text] of Object.entries(ENTRIES)) {
    await fireEvent.changeText(screen.getByLabelText(label), text);
  }
});

test('a link from outside takes the place of a begun sign-up only if the user agrees', async () => {
  const followLink = async () => {
    await act(async () => startAgainAt({name: 'VerificationCode'}));
    await pass(1000);
  };
  await followLink();
  await press('No');
  expect(screen.getByLabelText('Email')).toHaveProp('value', ENTRIES.Email);
  await followLink();
  await press('Yes');
  expect(navigationRef.getCurrentRoute()?.name).toBe('VerificationCode');
});

test.each([
  [{status: 400, body: {errors: [{dataPath: '.age', message: 'Too young'}]}}, 'Too young'],
  [{status: 400, body: {}}, 'Oops...'],
  [{status: 418, body: 'No'}, 'Oops...'],
])('after the refusal %j the user reads "%s"', async (fault, text) => {
  testWorld.faults['POST /orvello/user/signup'] = fault;
  await press('Create account');
  expect(screen.getByText(text)).toBeTruthy();
});

test('a new account leads to the code without a question', async () => {
  await press('Create account');
  expect(navigationRef.getCurrentRoute()?.name).toBe('VerificationCode');
});

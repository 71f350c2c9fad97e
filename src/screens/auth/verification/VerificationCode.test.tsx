import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {act, fireEvent, render, screen} from '@testing-library/react-native';
import {AUTH_TOKEN_STORAGE_KEY} from '@/constants/storageKeys';
import {uxcamSdk} from '@/platform/uxcam/index.web';
import {Analytics} from '@/services/analytics/Analytics';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import type {VerificationCodeParams} from '@/services/navigation/routes';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {StoreContext} from '@/stores/useStore';
import {getOrvelloAuth} from '../shared/getOrvelloAuth';
import {VerificationCode} from './VerificationCode';

testWorld.renewForEachTest();

const Stack = createStackNavigator();
const pass = (ms?: number) => act(() => settle(ms));

const openPage = async (params: VerificationCodeParams) => {
  ModalQueueService.clear();
  const store = await startStores();
  await render(
    <StoreContext.Provider value={store}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen
            component={VerificationCode}
            initialParams={params}
            name="VerificationCode"
          />
        </Stack.Navigator>
      </NavigationContainer>
    </StoreContext.Provider>,
  );
  await pass();
  return store;
};

const typeCode = async (code: string) => {
  await fireEvent.changeText(screen.getByLabelText('Enter your verification code'), code);
  await pass(1000);
};

const LOGIN = 'POST /orvello/user/login';

test.each([
  ['doesn’t seem right', 'Invalid', {status: 401}],
  ['The code you entered has expired.', 'Expired', {status: 400}],
  ['Too many attempts', 'Too many attempts', {status: 429}],
  ['Oops...', undefined, {status: 503}],
  ['Oops...', undefined, {delay: 60_000}],
])('says "%s" and reports %s after %j', async (title, reported, fault) => {
  const sendEvent = jest.spyOn(Analytics, 'sendEvent').mockResolvedValue();
  await openPage({isLogin: true, number: '+14155550101'});
  testWorld.faults[LOGIN] = fault;
  await typeCode('12-34');
  await pass(10_000);
  expect(screen.getByText(title, {exact: false})).toBeTruthy();
  const reports = sendEvent.mock.calls.filter(([event]) => event === 'code_submitted');
  expect(reports.map(([, properties]) => properties?.submitCodeStatus)).toEqual(
    reported ? [reported] : [],
  );
});

test('recordings of the session don’t show where the code was sent', async () => {
  uxcamSdk.calls = [];
  await openPage({isLogin: true, number: '+14155550101'});
  expect(screen.getByText(/4155550101/)).toBeTruthy();
  expect(uxcamSdk.calls.map(({call}) => call)).toContain('occludeSensitiveView');
});

test('digits typed after a refused code begin the next one and cost no attempt', async () => {
  await openPage({isLogin: true, number: '+14155550101'});
  testWorld.faults[LOGIN] = {status: 401};
  await typeCode('9');
  // Pasted behind it.
  await typeCode('91234');
  await fireEvent.press(screen.getByRole('button', {name: 'Got it'}));
  await pass(1000);
  // The input does not let go of the old code yet, also when the new digit is deleted.
  await typeCode('12349');
  await typeCode('1234');
  // The next code begins as the refused one did.
  await typeCode('12341');
  await typeCode('123415');
  const input = screen.getByLabelText('Enter your verification code');
  expect(input).toHaveProp('value', '15');
  expect(testWorld.count(LOGIN)).toBe(1);

  // Pasted behind them.
  await typeCode('154321');
  expect(input).toHaveProp('value', '4321');
  expect(testWorld.count(LOGIN)).toBe(2);
});

test('the wait for another code goes on while the user looks for the first one in another app', async () => {
  await openPage({isLogin: true, number: '+14155550101'});
  expect(screen.getByText(/^Resend code \(\d+ sec\)$/)).toBeTruthy();
  jest.setSystemTime(Date.now() + 60_000);
  await pass(2000);
  expect(screen.getByText('Resend code')).toBeTruthy();
});

test('after a right code nothing can be typed or tapped until the next page is there', async () => {
  const auth = getOrvelloAuth(await openPage({isLogin: true, number: '+14155550101'}));
  await inTime(auth.generateSigninPhoneCode({phone: '+14155550101', appName: 'ORVELLO'}));
  testWorld.faults['GET /user'] = {delay: 8000};
  await typeCode(testWorld.world.outbox.messages[0]?.code ?? '');
  expect(screen.queryAllByLabelText('Loading')).not.toEqual([]);
  await pass(5000);
  expect(screen.queryAllByLabelText('Loading')).not.toEqual([]);
});

test('"Try again" sends the code again, and then loads the user whom it signed in', async () => {
  const store = await openPage({isLogin: true, number: '+14155550101'});
  const {authStore, userStore} = store;
  const auth = getOrvelloAuth(store);
  await inTime(auth.generateSigninPhoneCode({phone: '+14155550101', appName: 'ORVELLO'}));
  const tryAgain = async () => {
    testWorld.faults = {};
    await fireEvent.press(screen.getByRole('button', {name: 'Try again'}));
    await pass(1000);
  };

  testWorld.faults[LOGIN] = {status: 503};
  await typeCode(testWorld.world.outbox.messages[0]?.code ?? '');
  await tryAgain();
  expect(authStore.jwt).toBeTruthy();

  testWorld.faults['GET /user'] = {status: 503};
  await pass(2000);
  expect(userStore.currentUser?.userId).toBeUndefined();
  await tryAgain();
  expect(userStore.currentUser?.firstName).toBe('Paula');
  expect(testWorld.count(LOGIN)).toBe(2);
});

test('"Try again" also asks for the first code again, and then loads the user who entered it', async () => {
  const {user} = testWorld.account('peter@example.com');
  const token = testWorld.world.tokens.createSession(user.user_id);
  await AsyncStorage.set(AUTH_TOKEN_STORAGE_KEY, token);
  const tryAgain = async () => {
    await fireEvent.press(screen.getByRole('button', {name: 'Try again'}));
    await pass(1000);
  };

  testWorld.faults['POST /orvello/user/phone-code'] = {status: 503};
  const {userStore} = await openPage({number: user.phone});
  await pass(1000);
  testWorld.faults = {};
  await tryAgain();

  testWorld.faults['GET /user'] = {status: 503};
  await typeCode(testWorld.world.outbox.messages[0]?.code ?? '');
  await pass(2000);
  testWorld.faults = {};
  await tryAgain();
  expect(userStore.currentUser).toMatchObject({firstName: 'Peter', phoneStatus: 'VERIFIED'});
});

test('a number that needs no code any more was verified on another phone', async () => {
  const {user} = testWorld.account('peter@example.com');
  const token = testWorld.world.tokens.createSession(user.user_id);
  await AsyncStorage.set(AUTH_TOKEN_STORAGE_KEY, token);
  user.phone_status = 'VERIFIED';
  const {userStore} = await openPage({number: user.phone});
  await pass(1000);
  expect(userStore.currentUser?.phoneStatus).toBe('VERIFIED');
});

import {startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {
  AUTH_TOKEN_STORAGE_KEY,
  AUTH_TOKEN_STORAGE_KEY_ORVELLO,
  AUTH_TYPE_ID_KEY,
  SKIP_PHONE_ADDITION,
  USER_STORAGE_KEY,
} from '@/constants/storageKeys';
import {firebaseAuth} from '@/platform/firebaseAuth';
import {type PhoneSwitches, simulatedPhone} from '@/platform/simulatedPhone';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {RootStore} from '../RootStore';
import {KindraAuthStore} from './KindraAuthStore';
import {OrvelloAuthStore} from './OrvelloAuthStore';

const PAULA = {email: 'paula@example.com', password: 'Upright-1'};
const LEGACY_TOKEN = 'former-app-token-of-olivia';

const startApp = async (ms?: number) => {
  const {authStore, userStore} = await startStores(ms);
  if (!(authStore instanceof OrvelloAuthStore)) {
    throw new Error('This brand signs in by phone');
  }
  return {authStore, userStore};
};

/** Whose token it is. */
const readOwner = (jwt: string | null | undefined) => {
  const userId = testWorld.world.tokens.readSession(jwt ?? '');
  return testWorld.world.accounts.all.find(({user}) => user.user_id === userId)?.user.first_name;
};

testWorld.renewForEachTest();

describe('the next start', () => {
  const signInAndClose = async () => {
    const {authStore, userStore} = await startApp();
    await inTime(authStore.signin(PAULA));
    await inTime(userStore.initUser());
    await settle(60_000);
    return authStore.jwt;
  };

  test('renews the session', async () => {
    const oldToken = await signInAndClose();
    const {authStore} = await startApp();
    expect(readOwner(authStore.jwt)).toBe('Paula');
    expect(authStore.jwt).not.toBe(oldToken);
    expect(authStore.authType).toBe('login');
    expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY)).toBe(authStore.jwt);
  });

  test.each([
    ['does not answer', {delay: 60_000}],
    ['cannot be reached', {isLost: true}],
    ['fails', {status: 500}],
    ['is hidden by the log-in of a network', {status: 401, body: '<html>Our wifi</html>'}],
  ])('keeps the session when the server %s', async (_, fault) => {
    const oldToken = await signInAndClose();
    testWorld.faults['POST /auth/refresh'] = fault;
    const {authStore, userStore} = await startApp(3100);
    expect(authStore.jwt).toBe(oldToken);
    expect(userStore.currentUser?.firstName).toBe('Paula');
  });

  test('goes on as soon as a key store answers that has refused at first', async () => {
    await signInAndClose();
    simulatedPhone.turn({secureStore: 'unreadable'});
    const {authStore, userStore} = await startApp(20_000);
    simulatedPhone.turn({secureStore: 'works'});
    await settle(5000);
    expect(readOwner(authStore.jwt)).toBe('Paula');
    expect(userStore.currentUser?.firstName).toBe('Paula');
    expect(firebaseAuth.currentUser?.uid).toBe('1001');
  });

  test('leaves no signed-in app when the session is over, and keeps what the phone has stored', async () => {
    await signInAndClose();
    testWorld.world.endAllSessions();
    const {authStore, userStore} = await startApp();
    expect([authStore.jwt, userStore.currentUser]).toEqual([null, null]);
    expect(firebaseAuth.currentUser).toBeNull();
    expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY)).toBeNull();
    expect(await AsyncStorage.get(USER_STORAGE_KEY)).toMatchObject({firstName: 'Paula'});
  });

  test('signs nobody in again who signs out while the session is renewed', async () => {
    await signInAndClose();
    testWorld.faults['POST /auth/refresh'] = {delay: 2000};
    const {authStore, userStore} = await startApp();
    await inTime(userStore.logoutUser());
    await settle(5000);
    expect([authStore.jwt, userStore.currentUser]).toEqual([null, null]);
    expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY)).toBeNull();
  });

  test('restores the sign-in type only beside a token, and the skipped phone number only when it was', async () => {
    await AsyncStorage.set(AUTH_TYPE_ID_KEY, 'signup');
    await AsyncStorage.set(SKIP_PHONE_ADDITION, 'false');
    const {authStore} = await startApp();
    expect(authStore).toMatchObject({jwt: null, authType: null, isSkippedPhoneAddition: false});
    await inTime(authStore.setIsSkippedPhoneAddition(true));
    expect((await startApp()).authStore.isSkippedPhoneAddition).toBe(true);
  });
});

describe("the token of the brand's former app", () => {
  beforeEach(() => AsyncStorage.set(AUTH_TOKEN_STORAGE_KEY_ORVELLO, LEGACY_TOKEN));

  test('signs its user in', async () => {
    const {authStore} = await startApp();
    expect(readOwner(authStore.jwt)).toBe('Olivia');
    expect(authStore).toMatchObject({authType: 'login', isMigrating: true});
    expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY_ORVELLO)).toBeNull();
  });

  test('waits for the first connection and is exchanged once', async () => {
    simulatedPhone.turn({network: 'offline'});
    const {authStore} = await startApp();
    expect(authStore.jwt).toBeNull();
    testWorld.faults['POST /orvello/user/token'] = {delay: 1000};
    for (const network of ['online', 'offline', 'online'] as const) {
      simulatedPhone.turn({network});
      await settle();
    }
    await settle(2000);
    expect(readOwner(authStore.jwt)).toBe('Olivia');
    expect(testWorld.count('POST /orvello/user/token')).toBe(1);
  });

  test('does not take the place of somebody who signs in by hand meanwhile', async () => {
    testWorld.faults['POST /orvello/user/token'] = {delay: 2000};
    const {authStore} = await startApp();
    await inTime(authStore.signin(PAULA));
    await settle(5000);
    expect(readOwner(authStore.jwt)).toBe('Paula');
    expect(authStore.isMigrating).toBe(false);
  });

  test.each([
    ['is given up when the server refuses it', {status: 401}, null],
    ['is tried again at the next start when nobody answered', {isLost: true}, LEGACY_TOKEN],
    ['is not given up for a web page', {status: 200, body: '<html>Our wifi</html>'}, LEGACY_TOKEN],
  ])('%s', async (_, fault, left) => {
    testWorld.faults['POST /orvello/user/token'] = fault;
    const {authStore} = await startApp();
    expect(authStore).toMatchObject({jwt: null, isMigrating: false});
    expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY_ORVELLO)).toBe(left);
  });
});

describe('signing in', () => {
  test('stores the session and opens the documents in the cloud', async () => {
    const {authStore} = await startApp();
    await inTime(authStore.signin(PAULA));
    expect(await AsyncStorage.get(AUTH_TOKEN_STORAGE_KEY)).toBe(authStore.jwt);
    expect(await AsyncStorage.get(AUTH_TYPE_ID_KEY)).toBe('login');
    expect(firebaseAuth.currentUser?.uid).toBe('1001');
  });

  test('also works on a full phone, for this run', async () => {
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    simulatedPhone.turn({isDiskFull: true});
    const {authStore, userStore} = await startApp();
    await inTime(authStore.signin(PAULA));
    await inTime(userStore.initUser());
    expect(userStore.currentUser?.firstName).toBe('Paula');
    await inTime(authStore.signin({...PAULA, email: 'rita@example.com'}));
    await inTime(userStore.initUser());
    expect(userStore.currentUser?.firstName).toBe('Rita');
    await inTime(userStore.logoutUser());
    expect([authStore.jwt, userStore.currentUser]).toEqual([null, null]);
  });

  test.each<[string, Partial<PhoneSwitches>, Partial<PhoneSwitches>]>([
    ['a full phone', {isDiskFull: true}, {isDiskFull: false}],
    ['a refusing key store', {secureStore: 'unreadable'}, {secureStore: 'works'}],
  ])('on %s lasts beyond this run once the session can be stored', async (_, trouble, end) => {
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    simulatedPhone.turn(trouble);
    const {authStore} = await startApp();
    await inTime(authStore.signin(PAULA));
    await settle(20_000);
    simulatedPhone.turn(end);
    await settle(30_000);
    const next = await startApp();
    expect(readOwner(next.authStore.jwt)).toBe('Paula');
    expect(next.authStore.authType).toBe('login');
  });

  test('changes nothing when the server refuses, and passes its answer on', async () => {
    const {authStore} = await startApp();
    const refused = authStore.signin({...PAULA, password: 'wrong'});
    await expect(inTime(refused)).rejects.toMatchObject({response: {status: 401}});
    expect(authStore).toMatchObject({jwt: null, authType: null});
  });

  test.each<[string, (store: OrvelloAuthStore) => Promise<unknown>]>([
    [
      'PATCH /orvello/user/verify-phone',
      store => store.verifyPhoneCode({action: '', phoneCode: '1'}),
    ],
    ['POST /orvello/user/verify-otp', store => store.verifyOTP({otp: '1', token: 'reset'})],
  ])('a wrong code for %s is one attempt', async (request, verify) => {
    const {authStore} = await startApp();
    await inTime(authStore.signin({...PAULA, email: 'peter@example.com'}));
    testWorld.faults[request] = {status: 401};
    await expect(inTime(verify(authStore))).rejects.toMatchObject({response: {status: 401}});
    expect(testWorld.count(request)).toBe(1);
    expect(authStore.jwt).toEqual(expect.any(String));
  });

  test('ends the choice of the user before to give no phone number', async () => {
    const {authStore, userStore} = await startApp();
    await inTime(authStore.signin(PAULA));
    await inTime(authStore.setIsSkippedPhoneAddition(true));
    await inTime(userStore.logoutUser());
    expect(authStore.isSkippedPhoneAddition).toBe(false);
  });

  test.each([
    ['is slow', {delay: 5000}],
    ['has failed', {status: 500}],
  ])('a verified phone number counts at once, though the first load %s', async (_, fault) => {
    const peter = testWorld.account('peter@example.com');
    peter.config.is_setup_done = true;
    const {authStore, userStore} = await startApp();
    await inTime(authStore.signin({...PAULA, email: 'peter@example.com'}));
    testWorld.faults['GET /user/config'] = fault;
    const firstLoad = userStore.initUser().catch(() => {});
    await settle();
    testWorld.faults = {};
    peter.user.phone_status = 'VERIFIED';
    await inTime(authStore.getUser(), 6000);
    await firstLoad;
    expect(userStore.currentUser).toMatchObject({
      phoneStatus: 'VERIFIED',
      features: ['PST'],
      isSetupDone: true,
    });
    expect(peter.config.is_setup_done).toBe(true);
  });

  test('by phone shows the accepted code for a second', async () => {
    const kindra = new KindraAuthStore(new RootStore());
    await settle();
    const phone = '+14155550107';
    await inTime(kindra.getVerificationCode(phone));
    const [message] = testWorld.world.outbox.messages;
    const login = kindra.login(phone, message?.code ?? '');
    await settle(900);
    expect(kindra.jwt).toBeUndefined();
    await inTime(login);
    expect(readOwner(kindra.jwt)).toBe('Kim');
  });
});

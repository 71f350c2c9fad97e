import {signIn, startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {
  LAST_PLAYLIST_FINISHED,
  UNSYNCED_API_REQUESTS,
  USER_STORAGE_KEY,
} from '@/constants/storageKeys';
import {Database} from '@/database/Database';
import {firebaseAuth} from '@/platform/firebaseAuth';
import {keyValueStore} from '@/platform/keyValueStore';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {Analytics} from '@/services/analytics/Analytics';
import {createPlaylistFeedback} from '@/services/api/requests/playlist';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {Logger} from '@/services/logger/Logger';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {OrvelloAuthStore} from '../auth/OrvelloAuthStore';
import type {RootStore} from '../RootStore';
import {listUnsentChanges, UnsentChanges} from './UnsentChanges';

const PAULA = 'paula@example.com';
const RITA = 'rita@example.com';

/** Waits for the user as the app's root does, and tells whether all went well. */
const loadUser = (store: RootStore, ms?: number) => inTime(startLoading(store), ms);

const startLoading = ({userStore}: RootStore) =>
  userStore.initUser().then(
    () => 'loaded',
    (error: Error) => error.message,
  );

const reconnect = async () => {
  simulatedPhone.turn({network: 'offline'});
  await settle();
  simulatedPhone.turn({network: 'online'});
  await settle();
};

const startAsPaula = () => startAs(PAULA);

testWorld.renewForEachTest();

test('a new phone learns who has signed in', async () => {
  const store = await startStores();
  await signIn(store, PAULA);
  expect(await loadUser(store)).toBe('loaded');
  expect(store.userStore.currentUser).toMatchObject({
    firstName: 'Paula',
    features: ['PST'],
    isSetupDone: true,
    pairedDevices: [],
    withSensor: true,
  });
  expect(firebaseAuth.currentUser?.uid).toBe('1001');
});

describe('the first load', () => {
  test('that fails does not take a set-up user back to the onboarding on every phone', async () => {
    const store = await startStores();
    testWorld.faults['GET /user/config'] = {delay: 60_000};
    await signIn(store, PAULA);
    expect(await loadUser(store, 10_000)).toBe('timeout exceeded');
    expect(store.userStore.currentUser).toMatchObject({isSetupDone: false});
    await store.userStore.updateUser({activityLevel: 'HIGH'});
    expect(testWorld.requests).not.toContain('POST /user/config');
    expect(await AsyncStorage.get(USER_STORAGE_KEY)).toBeNull();

    testWorld.faults = {};
    await reconnect();
    expect(store.userStore.currentUser).toMatchObject({firstName: 'Paula', isSetupDone: true});
  });

  test('runs once, however often it is asked for', async () => {
    const store = await startStores();
    await signIn(store, PAULA);
    await Promise.all([loadUser(store), loadUser(store)]);
    expect(testWorld.count('GET /user')).toBe(1);
    await loadUser(store);
    expect(testWorld.count('GET /user')).toBe(2);
  });

  test('names the person to the analytics services before the server has the record', async () => {
    const register = jest.spyOn(Analytics, 'registerUser');
    const store = await startStores();
    testWorld.faults['PATCH /user'] = {delay: 5000};
    await signIn(store, PAULA);
    void startLoading(store);
    await settle();
    expect(register.mock.calls).toEqual([['simulated-1001', 'PST', null, 'N']]);
  });

  test('frees the sign-in screens from their loaders, whatever comes of it', async () => {
    const store = await startStores();
    await signIn(store, PAULA);
    store.authStore.setLoader(true);
    store.authStore.setIsMigrating(true);
    testWorld.faults['GET /user'] = {status: 500};
    await loadUser(store);
    expect([store.authStore.loader, store.authStore.isMigrating]).toEqual([false, false]);
  });
});

describe('after signing out', () => {
  const signInSlowly = async (route: string) => {
    const store = await startStores();
    await signIn(store, PAULA);
    testWorld.faults[route] = {delay: 5000};
    const firstLoad = startLoading(store);
    await settle(1000);
    return {store, firstLoad};
  };

  test.each(['GET /user', 'PATCH /user'])(
    'an answer to %s that was under way brings nobody back',
    async route => {
      const {store, firstLoad} = await signInSlowly(route);
      void store.userStore.logoutUser();
      await settle(10_000);
      expect(await firstLoad).toBe('The session has ended');
      expect(store.userStore.currentUser).toBeNull();
      expect(store.authStore.jwt).toBeNull();
      expect(firebaseAuth.currentUser).toBeNull();
      expect(await AsyncStorage.get(USER_STORAGE_KEY)).toBeNull();
    },
  );

  test('the phone holds nothing but the id that tells the next user from this one', async () => {
    const store = await startStores();
    await signIn(store, PAULA);
    await loadUser(store);
    const saved = store.userStore.logoutUser();
    // A sensor that connects at this moment, for example.
    const late = store.userStore.updateUser({weight: 70});
    await settle();
    await Promise.all([saved, late]);
    await store.userStore.updateUser({weight: 71});
    expect(store.userStore.currentUser).toBeNull();

    const next = await startStores();
    expect(next.userStore.currentUser).toBeNull();
    expect(next.authStore.jwt).toBeNull();
    expect(await AsyncStorage.get('REALM_USER_TOKEN_STORAGE_KEY')).toBe(1001);
    // On a slow phone the late change still waits.
    const left = (await AsyncStorage.get<object>(USER_STORAGE_KEY)) ?? {};
    expect({userId: 1001, weight: 70}).toMatchObject(left);
  });

  test('what the sensor measured has gone to the cloud, if that takes no longer than 10 s', async () => {
    const sync = jest.spyOn(Database, 'syncLastChanges').mockReturnValue(new Promise(() => {}));
    const store = await startStores();
    await signIn(store, PAULA);
    await loadUser(store);
    const signedOut = store.userStore.logoutUser();
    await settle(9900);
    expect(sync).toHaveBeenCalledWith('1001');
    expect(store.userStore.isLoggingOut).toBe(true);
    expect(store.authStore.jwt).toEqual(expect.any(String));
    await inTime(signedOut, 200);
    expect([store.userStore.isLoggingOut, store.authStore.jwt]).toEqual([false, null]);
  });

  test('a refused user is signed out at once and everywhere', async () => {
    const store = await startStores();
    await signIn(store, PAULA);
    await loadUser(store);
    testWorld.faults['PATCH /user'] = {status: 403};
    const sync = jest.spyOn(Database, 'syncLastChanges');
    await inTime(store.userStore.updateUser({weight: 70}));
    expect(store.userStore.currentUser).toBeNull();
    expect(store.authStore.jwt).toBeNull();
    expect(await AsyncStorage.get('REALM_USER_TOKEN_STORAGE_KEY')).toBe(1001);
    expect(sync).not.toHaveBeenCalled();
  });

  test.each(['by hand', 'by the server'])(
    'what could not be sent waits on the phone for the return of the user signed out %s',
    async how => {
      const {userStore} = await startAsPaula();
      simulatedPhone.turn({network: 'reachability unknown'});
      testWorld.faults['POST /playlist/feedback'] = {isLost: true};
      const feedback = {playlistId: 1, difficulty: 2, pain: 3, dt: '2026-03-27T16:05:09Z'};
      await inTime(createPlaylistFeedback([feedback]).catch(() => {}));
      testWorld.faults['PATCH /user'] = {status: 403};
      await inTime(how === 'by hand' ? userStore.logoutUser() : userStore.updateUser({weight: 70}));
      expect(userStore.currentUser).toBeNull();
      const waiting = await AsyncStorage.get<object>(UNSYNCED_API_REQUESTS);
      expect(Object.values(waiting ?? {})).toMatchObject([{userId: '1001'}]);
    },
  );
});

describe('somebody else on the same phone', () => {
  /** The app was closed before it could sign Paula out. */
  const leavePaulasRecord = async () => {
    const store = await startStores();
    await signIn(store, PAULA);
    await loadUser(store);
    await inTime(store.userStore.updateUser({weight: 50, activityLevel: 'HIGH'}));
    await AsyncStorage.set(LAST_PLAYLIST_FINISHED, Date.now());
    testWorld.world.endAllSessions();
    const next = await startStores();
    expect(next.userStore.currentUser).toBeNull();
    return next;
  };

  test('finds nothing of the person before, nor does their account', async () => {
    const store = await leavePaulasRecord();
    const rita = structuredClone(testWorld.account(RITA));
    await signIn(store, RITA);
    expect(await loadUser(store)).toBe('loaded');
    expect(store.userStore.currentUser).toMatchObject({firstName: 'Rita', weight: 68});
    expect(store.userStore.currentUser).not.toHaveProperty('activityLevel');
    expect(store.userStore.isTodayPLFinished).toBe(false);
    expect(testWorld.account(RITA).user.weight).toBe(rita.user.weight);
    expect(testWorld.account(RITA).config).not.toHaveProperty('activityLevel');
    expect(firebaseAuth.currentUser?.uid).toBe(String(rita.user.user_id));

    const restarted = await startStores();
    expect(restarted.authStore.jwt).toEqual(expect.any(String));
    expect(restarted.userStore.currentUser?.firstName).toBe('Rita');
  });

  test.each([
    ['were being stored', false],
    ['were on their way to the server', true],
  ])('gets none of the changes that %s', async (_, isUnderWay) => {
    const store = await startStores();
    await signIn(store, PAULA);
    await loadUser(store);
    testWorld.faults['PATCH /user'] = {delay: 3000};
    for (const weight of [50, 51]) {
      void store.userStore.updateUser({weight, activityLevel: 'HIGH'});
    }
    if (isUnderWay) {
      await settle();
    }
    await inTime(store.userStore.logoutUser(), 11_000);
    await signIn(store, RITA);
    await loadUser(store, 20_000);
    expect(store.userStore.currentUser?.firstName).toBe('Rita');
    expect(testWorld.account(RITA)).toMatchObject({user: {weight: 68}});
    expect(testWorld.account(RITA).config).not.toHaveProperty('activityLevel');
  });

  test('is asked for a phone number, though the person before wanted to give none', async () => {
    const {authStore} = await startAsPaula();
    await authStore.setIsSkippedPhoneAddition(true);
    testWorld.world.endAllSessions();
    const store = await startStores();
    expect(store.authStore.isSkippedPhoneAddition).toBe(true);
    await signIn(store, RITA);
    await loadUser(store);
    expect(store.authStore).toMatchObject({isSkippedPhoneAddition: false, authType: 'login'});
  });

  test('is not taken for the person before when the server cannot tell', async () => {
    const store = await leavePaulasRecord();
    await signIn(store, RITA);
    testWorld.faults['GET /user'] = {status: 500};
    await loadUser(store);
    expect(store.userStore.currentUser).not.toHaveProperty('firstName');
    expect(testWorld.account(RITA).config).not.toHaveProperty('activityLevel');
  });

  test('gets nothing of the person before when only their second load succeeds', async () => {
    const store = await startAsPaula();
    await inTime(store.userStore.updateUser({activityLevel: 'HIGH'}));
    await signIn(store, RITA);
    testWorld.faults['GET /user'] = {status: 500};
    await loadUser(store);
    testWorld.faults = {};
    const {authStore} = store;
    await inTime(authStore instanceof OrvelloAuthStore ? authStore.getUser() : Promise.reject());
    expect(store.userStore.currentUser).toMatchObject({firstName: 'Rita'});
    expect(store.userStore.currentUser).not.toHaveProperty('activityLevel');
    expect(testWorld.account(RITA).config).not.toHaveProperty('activityLevel');
  });

  test('the person before loses nothing when they come back themselves', async () => {
    const store = await leavePaulasRecord();
    await signIn(store, PAULA);
    await loadUser(store);
    expect(store.userStore.currentUser).toMatchObject({weight: 50, activityLevel: 'HIGH'});
  });
});

describe('a second phone of the user', () => {
  const changeThere = () => {
    const {user, config} = testWorld.account(PAULA);
    user.weight = 55;
    config.unit_height = 'cm';
  };
  const changedThere = {weight: 55, unitHeight: 'cm'};

  const restartOffline = async () => {
    await startAsPaula();
    simulatedPhone.turn({network: 'offline'});
    const store = await startStores();
    expect(await loadUser(store)).toBe('Network Error');
    expect(store.userStore.currentUser).toMatchObject({firstName: 'Paula', weight: 68});
    return store;
  };

  test('keeps its changes when this one starts offline, and shares them at the next connection', async () => {
    const {userStore} = await restartOffline();
    changeThere();
    userStore.setIsExercisingWithSensor(false);
    await inTime(userStore.updateUser({activityLevel: 'HIGH'}));
    await reconnect();
    const merged = {...changedThere, activityLevel: 'HIGH', withSensor: false};
    expect(userStore.currentUser).toMatchObject(merged);
    expect(testWorld.account(PAULA)).toMatchObject({
      user: {weight: 55},
      config: {unit_height: 'cm', activityLevel: 'HIGH'},
    });
  });

  test('keeps its changes when this one has been open all the time', async () => {
    const {userStore} = await startAsPaula();
    changeThere();
    await settle(60_000);
    await inTime(userStore.updateUser({activityLevel: 'HIGH'}));
    expect(userStore.currentUser).toMatchObject({...changedThere, activityLevel: 'HIGH'});
    expect(testWorld.account(PAULA).user.weight).toBe(55);
  });

  test('keeps its changes when the server failed at the start and this one changes something', async () => {
    await startAsPaula();
    changeThere();
    testWorld.faults['GET /user'] = {status: 500};
    const {userStore} = await startStores();
    await inTime(userStore.initUser().catch(() => {}));
    testWorld.faults = {};
    await inTime(userStore.updateUser({activityLevel: 'HIGH'}));
    expect(userStore.currentUser).toMatchObject({...changedThere, activityLevel: 'HIGH'});
    expect(testWorld.account(PAULA).user.weight).toBe(55);
  });

  test('keeps its changes when this one only failed to send what nobody had changed', async () => {
    const store = await startAsPaula();
    testWorld.faults['PATCH /user'] = {isLost: true};
    await loadUser(store);
    testWorld.faults = {};
    changeThere();
    await reconnect();
    expect(testWorld.account(PAULA).user.weight).toBe(55);
    const next = await startStores();
    await loadUser(next);
    expect(next.userStore.currentUser).toMatchObject(changedThere);
  });

  test('is where the user goes on when the session of this one ended while it was offline', async () => {
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    const store = await restartOffline();
    testWorld.world.endAllSessions();
    await reconnect();
    expect([store.authStore.jwt, store.userStore.currentUser]).toEqual([null, null]);
  });
});

describe('changes', () => {
  test('reach the server in their order, and only the newest of those that had to wait', async () => {
    const {userStore} = await startAsPaula();
    testWorld.requests = [];
    testWorld.faults['PATCH /user'] = {delay: 1000};
    for (const weight of [61, 62, 63]) {
      void userStore.updateUser({weight});
    }
    await settle(5000);
    expect(testWorld.account(PAULA).user.weight).toBe(63);
    expect(testWorld.count('PATCH /user')).toBe(2);
  });

  test('made offline survive the end of the app and reach the server at the next start', async () => {
    const store = await startAsPaula();
    simulatedPhone.turn({network: 'offline'});
    await settle();
    await inTime(store.userStore.updateUser({weight: 61, unitWeight: 'kg'}));
    store.stop();
    simulatedPhone.turn({network: 'online'});

    const next = await startStores();
    await loadUser(next);
    expect(next.userStore.currentUser).toMatchObject({weight: 61, unitWeight: 'kg'});
    expect(testWorld.account(PAULA)).toMatchObject({
      user: {weight: 61},
      config: {unit_weight: 'kg'},
    });
  });

  test('reach the server from a full phone, too, and hold', async () => {
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    const {userStore} = await startAsPaula();
    await settle(60_000);
    simulatedPhone.turn({network: 'offline'});
    await inTime(userStore.updateUser({weight: 60}));
    simulatedPhone.turn({isDiskFull: true});
    await inTime(userStore.updateUser({weight: 61}));
    await reconnect();
    // By then the app asks the server for the record again.
    await settle(70_000);
    await reconnect();
    expect(userStore.currentUser?.weight).toBe(61);
    expect(testWorld.account(PAULA).user.weight).toBe(61);
  });

  test('that a full phone sends while the server answers with the record before them hold', async () => {
    jest.spyOn(console, 'warn').mockImplementation(() => {});
    const {userStore} = await startAsPaula();
    simulatedPhone.turn({isDiskFull: true});
    testWorld.faults = {'PATCH /user': {status: 503, isOnce: true}, 'GET /user': {delay: 5000}};
    await inTime(userStore.updateUser({weight: 61}));
    const refresh = userStore.refreshUser();
    await settle(1000);
    await inTime(userStore.updateUser({height: 180}));
    await inTime(refresh, 10_000);
    expect(userStore.currentUser?.weight).toBe(61);
  });

  test('made while the phone notes that earlier ones were sent still count as unsent', async () => {
    const changes = new UnsentChanges();
    await inTime(changes.add(['weight']));
    const noting = changes.track()();
    await inTime(Promise.all([noting, changes.add(['height'])]));
    expect(await inTime(listUnsentChanges())).toEqual(['height']);
  });

  test('made while the server was asked are newer than its answer', async () => {
    const store = await startAsPaula();
    testWorld.faults['GET /user'] = {delay: 5000};
    const firstLoad = startLoading(store);
    await settle();
    await inTime(store.userStore.updateUser({weight: 61}));
    await settle(5000);
    expect(await firstLoad).toBe('loaded');
    expect(store.userStore.currentUser?.weight).toBe(61);
    expect(testWorld.account(PAULA).user.weight).toBe(61);
  });
});

test('the way back to before the onboarding leaves the sensors and their settings to the next start', async () => {
  const store = await startAsPaula();
  const {userStore} = store;
  await inTime(
    userStore.pairDevices([{info: {id: 'a1', hw: '2.0', fw: '1.0.0', name: 'Orvello'}}]),
  );
  const postureSettings = {generalSettings: [1], freestyleSettings: [2], vibrationState: [3]};
  await inTime(userStore.updateUser({postureSettings}));
  await settle(60_000);
  await inTime(userStore.resetUser());
  await settle(60_000);
  await inTime(userStore.updateUser({weight: 70}));
  expect(userStore).toMatchObject({hasPaired: false, currentUser: {isSetupDone: false}});
  expect(userStore.currentUser).not.toHaveProperty('postureSettings');
  expect(testWorld.account(PAULA).config.is_setup_done).toBe(false);

  await loadUser(store);
  expect(userStore).toMatchObject({
    hasPaired: true,
    currentUser: {isSetupDone: false, postureSettings},
  });
});

test('no secret lies in the plain store, nor in what is logged', async () => {
  const log = jest.mocked(Logger.log);
  const store = await startStores();
  await signIn(store, PAULA);
  await loadUser(store);
  const keys = [USER_STORAGE_KEY, 'UserStore', 'AuthStore', 'AUTH_TOKEN_STORAGE_KEY'];
  const texts = JSON.stringify([
    await Promise.all(keys.map(key => keyValueStore.getItem(key))),
    log.mock.calls,
  ]);
  expect(texts.includes('Paula')).toBe(true);
  // Web tokens begin like this.
  expect(texts.match(/eyJ[\w-]+\.\w{5}/)).toBeNull();
});

test('the playlist of yesterday is not the one of today', async () => {
  const store = await startStores();
  await signIn(store, PAULA);
  store.userStore.setTodayPLFinished(true);
  await loadUser(store);
  expect(store.userStore.isTodayPLFinished).toBe(true);
  jest.setSystemTime(Date.now() + 24 * 3_600_000);
  await loadUser(store);
  expect(store.userStore.isTodayPLFinished).toBe(false);

  // An app that stays open over night does not load the user again.
  const stop = useOnDayChange.start();
  store.userStore.setTodayPLFinished(true);
  jest.setSystemTime(Date.now() + 24 * 3_600_000);
  await settle(60_000);
  stop();
  expect(store.userStore.isTodayPLFinished).toBe(false);
});

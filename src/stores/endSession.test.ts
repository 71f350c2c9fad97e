import {placeSensor} from '@simulator/testing/placeSensor';
import {signIn, startAs, startStores} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {when} from 'mobx';
import {FS_ASSETS_PATH} from '@/constants/mediaFolder';
import {LEAVING_USER, USER_STORAGE_KEY} from '@/constants/storageKeys';
import {Database} from '@/database/Database';
import {BluetoothService} from '@/device/BluetoothService';
import {bluetooth} from '@/platform/bluetooth';
import {files} from '@/platform/files';
import {firebaseAuth} from '@/platform/firebaseAuth';
import {keyValueStore} from '@/platform/keyValueStore';
import {pageData} from '@/platform/pageData';
import {secureStore} from '@/platform/secureStore';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {createPlaylistFeedback} from '@/services/api/requests/playlist';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {noteLeaving} from './endSession';
import type {RootStore} from './RootStore';

const PAULA = 'paula@example.com';
const RITA = 'rita@example.com';
const RITAS_ID = '1007';

type StoreName = Extract<keyof RootStore, `${string}Store`>;

interface PersonalData {
  fill(root: RootStore): void;
  read(root: RootStore): unknown;
}

/** What each store knows about a person. A new store doesn't compile before it has a line here. */
const personalData: Record<StoreName, PersonalData | null> = {
  authStore: {
    fill: ({authStore}) => void authStore.setIsSkippedPhoneAddition(true),
    read: ({authStore: {jwt, authType, isSkippedPhoneAddition}}) => [
      jwt,
      authType,
      isSkippedPhoneAddition,
    ],
  },
  carePlanStore: {
    fill: ({carePlanStore}) => {
      const part = {id: 1, code: '', name: '', ordinal: 1, isCurrent: true, isDone: false};
      carePlanStore.setCarePlan({...part, factors: {jointArea: 'knees'}, blocks: []});
      carePlanStore.setSuggestedCarePlan({carePlan: 'Knees', carePlanSvg: '', jointName: 'Knee'});
      carePlanStore.setPlacement('chest');
      carePlanStore.setFetching(true);
    },
    read: ({carePlanStore}) => [
      carePlanStore.carePlan,
      carePlanStore.suggestedCarePlan,
      carePlanStore.placement,
      carePlanStore.isFetching,
    ],
  },
  // Knows the exercise, not who does it.
  exerciseStore: null,
  peripheralStore: {
    fill: ({peripheralStore}) => peripheralStore.updateTryingToConnect(true),
    read: ({peripheralStore}) => [
      peripheralStore.isTryingToConnect,
      peripheralStore.connectedDevices.size,
    ],
  },
  policiesStore: {
    fill: ({policiesStore}) => {
      policiesStore.setConsentDialogDisplayed(true);
      policiesStore.setLastConsentApiResponse([{policyId: 1}]);
    },
    read: ({policiesStore}) => [
      policiesStore.consentDialogDisplayed,
      policiesStore.lastConsentApiResponse,
    ],
  },
  postureStore: {
    fill: ({postureStore}) => {
      postureStore.uptimeGoalManager.uptimeData.goalInMin = 17;
    },
    read: ({postureStore}) => postureStore.uptimeGoalManager.postureGoalData,
  },
  sitStandStore: {
    fill: ({sitStandStore}) => sitStandStore.debugForceStandupReminder(45),
    read: ({sitStandStore}) => sitStandStore.uiState,
  },
  statsStore: {
    fill: ({statsStore}) => {
      statsStore.stats = {1: {goal: 17}};
      statsStore.updateChartBaseLine(81, 5);
    },
    read: ({statsStore: {stats, chartBaseline}}) => [stats, chartBaseline],
  },
  userStore: {
    fill: ({userStore}) => {
      userStore.isTodayPLFinished = true;
      userStore.updateExerciseProgress('squat');
      userStore.setExerciseProgress(4, 2);
    },
    read: ({userStore}) => [
      userStore.currentUser ?? null,
      userStore.isTodayPLFinished,
      userStore.currentExercise,
      userStore.currentReps,
    ],
  },
};

const readStores = (root: RootStore) =>
  Object.entries(personalData).flatMap(([name, data]) => (data ? [[name, data.read(root)]] : []));

const deleteAccount = async ({userStore, authStore}: RootStore) => {
  await userStore.deleteUser();
  await userStore.clearUserdata();
  await authStore.resetToken();
};

const readEverythingStored = async () => {
  const keys = await keyValueStore.getAllKeys();
  const texts = keys.flatMap(key => [keyValueStore.getItem(key), secureStore.getItem(key)]);
  return (await Promise.all(texts)).join();
};

testWorld.renewForEachTest();
// The stores say what they could not store.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

test.each<[string, (root: RootStore) => Promise<unknown>]>([
  ['a log-out', ({userStore}) => userStore.logoutUser()],
  ['the deletion of the account', deleteAccount],
  [
    'the end of the session on the server',
    ({userStore}) => {
      testWorld.world.endAllSessions();
      return userStore.updateUser({weight: 50});
    },
  ],
  ['the sign-in of somebody else', root => signIn(root, RITA)],
])('after %s no store knows anything about the person', async (_, end) => {
  const fresh = readStores(await startStores());
  const root = await startAs(PAULA);
  for (const data of Object.values(personalData)) {
    data?.fill(root);
  }
  for (const [index, known] of readStores(root).entries()) {
    expect(known).not.toEqual(fresh[index]);
  }

  await inTime(end(root));

  const {jwt} = root.authStore;
  const ofNextPerson = ['authStore', [jwt, 'login', false]];
  expect(readStores(root)).toEqual(jwt ? [ofNextPerson, ...fresh.slice(1)] : fresh);
  expect(firebaseAuth.currentUser?.uid).toBe(jwt ? RITAS_ID : undefined);
});

describe('logging out', () => {
  test('is done at once, however slow the key store is', async () => {
    const {userStore, authStore} = await startAs(PAULA);
    simulatedPhone.turn({secureStoreDelay: 50});
    testWorld.requests = [];
    const loggedOut = userStore.logoutUser();
    await settle(20);
    expect([userStore.currentUser, authStore.jwt]).toEqual([null, null]);
    await inTime(loggedOut, 1000);
    expect(testWorld.requests.filter(request => request !== 'POST /firestore')).toEqual([]);
    expect(await inTime(readEverythingStored(), 1000)).not.toMatch(/Paula|eyJ/);
  });

  test('leaves the phone in the language that was chosen', async () => {
    const root = await startAs(PAULA);
    await root.setLanguage('es');
    await inTime(root.userStore.logoutUser());
    expect((await startStores()).language).toBe('es');
  });

  test('right after signing in leaves nobody signed in to Firebase', async () => {
    simulatedPhone.turn({secureStoreDelay: 50});
    const root = await startStores(1000);
    const signedIn = signIn(root, PAULA);
    await when(() => Boolean(root.authStore.jwt));
    await inTime(Promise.all([signedIn, root.userStore.logoutUser()]), 1000);
    expect(firebaseAuth.currentUser).toBeNull();
  });

  test('lasts though the key store is full', async () => {
    const {userStore} = await startAs(PAULA);
    simulatedPhone.turn({secureStore: 'full'});
    await inTime(userStore.logoutUser());
    const next = await startStores();
    expect([next.userStore.currentUser, next.authStore.jwt]).toEqual([null, null]);
  });

  test('leaves the next person no records of this one, though the disk is full', async () => {
    const root = await startAs(PAULA);
    Database.kafkaEvents?.saveEvent({source: 'APP', destinations: [], metadata: {}, id: 'Paula'});
    simulatedPhone.turn({isDiskFull: true});
    await inTime(root.userStore.logoutUser().catch(() => {}));
    simulatedPhone.turn({isDiskFull: false});
    await signIn(root, RITA);
    await inTime(root.userStore.initUser());
    await Database.openLocalConnection();
    expect(Database.kafkaEvents?.getAllEvents().map(({id}) => id)).not.toContain('Paula');
  });

  test.each([
    ['the server has refused', 100],
    ['was made a moment ago', 0],
  ])('takes an edit along that %s', async (_, wait) => {
    const {userStore} = await startAs(PAULA);
    testWorld.faults['PATCH /user'] = {status: 500};
    void userStore.updateUser({weight: 50});
    await settle(wait);
    testWorld.faults = {};
    await inTime(userStore.logoutUser(), 5000);
    expect(testWorld.account(PAULA).user.weight).toBe(50);
  });

  test('without a network keeps an edit for the return of the same person', async () => {
    const {userStore} = await startAs(PAULA);
    await settle(120_000);
    simulatedPhone.turn({network: 'offline'});
    await inTime(userStore.updateUser({weight: 50}));
    await inTime(userStore.logoutUser(), 12_000);
    expect(await AsyncStorage.get(USER_STORAGE_KEY)).toEqual({userId: 1001, weight: 50});
    simulatedPhone.turn({network: 'online'});
    const next = await startStores();
    await signIn(next, PAULA);
    await inTime(next.userStore.initUser());
    expect(next.userStore.currentUser?.weight).toBe(50);
    expect(testWorld.account(PAULA).user.weight).toBe(50);
  });

  test('holds though the app is closed while an edit is on its way, and loses no edit', async () => {
    const {userStore} = await startAs(PAULA);
    testWorld.faults['PATCH /user'] = {isStalled: true};
    void userStore.updateUser({weight: 50});
    void userStore.logoutUser();
    await settle(1000);
    const next = await startStores();
    expect([next.userStore.currentUser, next.authStore.jwt]).toEqual([null, null]);
    testWorld.faults = {};
    await signIn(next, PAULA);
    await inTime(next.userStore.initUser());
    expect(testWorld.account(PAULA).user.weight).toBe(50);
  });

  test('stores nothing more that a sensor measures which is slow to disconnect', async () => {
    placeSensor();
    const {peripheralStore, userStore} = await startAs(PAULA);
    await inTime(peripheralStore.connectWithRetries({retries: 1}), 60_000);
    await settle(60_000);
    expect(Database.intervals?.getIntervals()).not.toEqual([]);
    jest.spyOn(bluetooth, 'disconnect').mockReturnValue(new Promise(() => {}));
    await inTime(userStore.logoutUser(), 12_000);
    await settle(60_000);
    expect(Database.intervals?.getIntervals()).toEqual([]);
    await BluetoothService.stop();
  });

  test('lasts though the last change needs a new token, and the app is closed before it is saved', async () => {
    const {userStore} = await startAs(PAULA);
    testWorld.faults['PATCH /user'] = {status: 500};
    await inTime(userStore.updateUser({weight: 50}));
    jest.setSystemTime(Date.now() + 3 * 86_400_000);
    testWorld.faults['PATCH /user'] = {isStalled: true};
    void userStore.logoutUser();
    await settle(2000);
    expect(testWorld.requests).toContain('POST /auth/refresh');
    const next = await startStores();
    expect([next.userStore.currentUser, next.authStore.jwt]).toEqual([null, null]);
  });

  test('clears the phone though the server has ended the session', async () => {
    const {userStore, authStore} = await startAs(PAULA);
    testWorld.faults['PATCH /user'] = {status: 500};
    await inTime(userStore.updateUser({weight: 50}));
    testWorld.faults = {};
    testWorld.world.endAllSessions();
    await inTime(userStore.logoutUser());
    expect([userStore.currentUser, authStore.jwt]).toEqual([null, null]);
    expect(await readEverythingStored()).not.toContain('Paula');
  });

  test('is finished by the next start when the app was killed in the middle', async () => {
    const {userStore} = await startAs(PAULA);
    Database.kafkaEvents?.saveEvent({source: 'APP', destinations: [], metadata: {}, id: 'Paula'});
    // From the first entry that is to go, nothing happens any more.
    jest.spyOn(keyValueStore, 'multiRemove').mockRejectedValue(new Error('killed'));
    jest.spyOn(Database, 'forgetPerson').mockResolvedValue();
    jest.spyOn(firebaseAuth, 'signOut').mockRejectedValue(new Error('killed'));
    await inTime(userStore.logoutUser().catch(() => {}));
    expect(await readEverythingStored()).toContain('Paula');
    jest.restoreAllMocks();

    const next = await startStores();
    expect([next.userStore.currentUser, next.authStore.jwt]).toEqual([null, null]);
    expect(await readEverythingStored()).not.toMatch(/Paula|eyJ/);
    expect(Database.kafkaEvents?.getAllEvents()).toEqual([]);
    expect(firebaseAuth.currentUser).toBeNull();
    await signIn(next, RITA);
    expect((await startStores()).authStore.jwt).toEqual(expect.any(String));
  });
});

test('neither pictures of exercises nor what web pages have stored stay on the phone', async () => {
  const clearPages = jest.spyOn(pageData, 'clear');
  globalThis.fetch = jest.fn(async () => new Response('<svg/>'));
  const {userStore} = await startAs(PAULA);
  await AssetsRepository.getAsset('https://media.test/knee.svg');
  expect(await files.list(FS_ASSETS_PATH)).toHaveLength(1);
  await inTime(userStore.logoutUser());
  expect(await files.list(FS_ASSETS_PATH)).toEqual([]);
  expect(clearPages).toHaveBeenCalled();
});

test('a log-out ends though the phone never finishes clearing the data of web pages', async () => {
  jest.spyOn(pageData, 'clear').mockReturnValue(new Promise(() => {}));
  const {userStore} = await startAs(PAULA);
  await inTime(userStore.logoutUser(), 10_000);
  expect(await AsyncStorage.get(LEAVING_USER)).toBeNull();
});

test('a deleted account leaves no waiting feedback, though its record was loaded meanwhile', async () => {
  const root = await startAs(PAULA);
  simulatedPhone.turn({network: 'reachability unknown'});
  testWorld.faults['POST /playlist/feedback'] = {isLost: true};
  const feedback = {playlistId: 4711, difficulty: 2, pain: 3, dt: '2026-03-27T16:05:09Z'};
  await inTime(createPlaylistFeedback([feedback]).catch(() => {}));
  expect(await readEverythingStored()).toContain('4711');
  testWorld.faults['DELETE /user'] = {status: 200, delay: 1000};
  const deleted = deleteAccount(root);
  await settle();
  await inTime(root.userStore.refreshUser());
  await inTime(deleted, 2000);
  expect(await readEverythingStored()).not.toContain('4711');
});

test('whoever signs in while the one before is still being loaded stays signed in', async () => {
  const root = await startStores();
  await signIn(root, PAULA);
  testWorld.faults['GET /user'] = {delay: 3000};
  const firstLoad = root.userStore.initUser().catch((error: Error) => error.message);
  await settle();
  testWorld.faults = {};
  await signIn(root, RITA);
  await inTime(root.userStore.initUser());
  await settle(5000);
  expect(await firstLoad).toBe('The session has ended');
  expect(root.userStore.currentUser?.firstName).toBe('Rita');
  expect(root.authStore.jwt).toEqual(expect.any(String));
  expect(firebaseAuth.currentUser?.uid).toBe(RITAS_ID);
});

test('an app that stays open for days gets new tokens, and its user stays signed in', async () => {
  const {userStore, authStore} = await startAs(PAULA);
  for (const weight of [50, 51]) {
    jest.setSystemTime(Date.now() + 2 * 86_400_000);
    await inTime(userStore.updateUser({weight}));
    expect(testWorld.account(PAULA).user.weight).toBe(weight);
  }
  expect(authStore.jwt).toEqual(expect.any(String));
});

describe('a session that ends on the server', () => {
  test('ends here with the next request, and what was not sent waits for the return', async () => {
    const root = await startAs(PAULA);
    root.sitStandStore.setSettings({reminderThresholds: [45]});
    testWorld.world.endAllSessions();
    await inTime(root.userStore.updateUser({weight: 50}));
    expect([root.userStore.currentUser, root.authStore.jwt]).toEqual([null, null]);
    testWorld.faults['POST /orvello/user/login'] = {status: 422};
    await expect(signIn(root, PAULA)).rejects.toThrow();
    await settle();
    testWorld.faults = {};
    await signIn(root, PAULA);
    await inTime(root.userStore.initUser());
    expect(testWorld.account(PAULA).user.weight).toBe(50);
    expect(root.sitStandStore.uiState.settings).toEqual({reminderThresholds: [45]});
  });
});

describe('the next start', () => {
  test.each([
    [PAULA, 50],
    [RITA, 68],
  ])(
    'sends what an earlier version has kept after a log-out only for who has left (%s)',
    async (email, kg) => {
      await AsyncStorage.set('UNSENT_USER', {userId: 1001, weight: 50});
      const root = await startStores();
      await signIn(root, email);
      await inTime(root.userStore.initUser());
      expect(testWorld.account(email).user.weight).toBe(kg);
      expect(await AsyncStorage.get('UNSENT_USER')).toBeNull();
    },
  );

  test('signs nobody out for an earlier log-out whose note a full phone could not delete', async () => {
    const root = await startStores();
    await noteLeaving({userId: 1001});
    simulatedPhone.turn({isDiskFull: true});
    const remove = jest.spyOn(keyValueStore, 'multiRemove').mockRejectedValue(new Error('Full'));
    await signIn(root, RITA);
    simulatedPhone.turn({isDiskFull: false});
    remove.mockRestore();
    await settle(30_000);
    expect((await startStores()).authStore.jwt).toEqual(expect.any(String));
  });

  test('signs nobody out when the key store cannot be read', async () => {
    await startAs(PAULA);
    simulatedPhone.turn({secureStore: 'unreadable'});
    const {userStore, authStore} = await startStores();
    expect([userStore.currentUser?.firstName, authStore.jwt]).toEqual(['Paula', undefined]);
    simulatedPhone.turn({secureStore: 'works'});
    expect((await startStores()).authStore.jwt).toEqual(expect.any(String));
  });

  test('leaves nobody signed in to Firebase whose token could not be stored', async () => {
    simulatedPhone.turn({secureStore: 'full'});
    await startAs(PAULA);
    expect(firebaseAuth.currentUser).not.toBeNull();
    await startStores();
    expect(firebaseAuth.currentUser).toBeNull();
  });

  test('loads the user with the token, also from a slow key store', async () => {
    await startAs(PAULA);
    simulatedPhone.turn({secureStoreDelay: 50});
    const {userStore, authStore} = await startStores(0);
    const loaded = when(() => Boolean(authStore.jwt)).then(() => userStore.initUser());
    await expect(inTime(loaded, 1000)).resolves.toBeUndefined();
  });

  test('goes on when every stored entry was cut off in the middle', async () => {
    await startAs(PAULA);
    for (const key of await keyValueStore.getAllKeys()) {
      for (const store of [keyValueStore, secureStore]) {
        const text = await store.getItem(key);
        await store.setItem(key, text?.slice(0, text.length / 2) ?? '');
      }
    }
    const root = await startStores();
    expect([root.userStore.currentUser ?? null, root.authStore.jwt]).toEqual([null, null]);
    await signIn(root, PAULA);
    await inTime(root.userStore.initUser());
    expect(root.userStore.currentUser?.firstName).toBe('Paula');
  });
});

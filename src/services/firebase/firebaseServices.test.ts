import {simulatedPhone} from '@/platform/simulatedPhone';
import {Logger} from '@/services/logger/Logger';
import {FirebaseSession} from './FirebaseAuthService';
import {PushMessages} from './FirebasePNService';

/** As the backend makes it: a web token that names the user and the end of its life. */
const customToken = (uid: string, lifetime: number) =>
  `e30.${btoa(JSON.stringify({uid, exp: Date.now() / 1000 + lifetime}))}.signature`;

describe('the session with Firebase', () => {
  let texts: unknown[];
  let service: FirebaseSession;

  beforeEach(async () => {
    texts = [];
    jest.spyOn(Logger, 'log').mockImplementation((...record) => {
      texts.push(record[3]);
    });
    service = new FirebaseSession();
    await service.signOut();
    texts = [];
  });

  afterEach(() => jest.restoreAllMocks());

  test('opens once for each person and ends with the sign-out', async () => {
    const seen: (string | undefined)[] = [];
    const end = service.onAuthStateChanged(user => seen.push(user?.uid));
    expect(await service.signInWithCustomToken(customToken('ana', 60))).toBe(true);
    expect(await service.signInWithCustomToken(customToken('ana', 60))).toBe(true);
    expect(seen.filter(uid => uid === 'ana')).toHaveLength(1);
    expect(await service.signInWithCustomToken(customToken('ben', 60))).toBe(true);
    expect(service.getCurrentUserUid()).toBe('ben');
    expect(new FirebaseSession().isAuthenticated()).toBe(true);
    await service.signOut();
    expect(service.isAuthenticated()).toBe(false);
    expect(service.getCurrentUserUid()).toBeUndefined();
    expect(seen).toEqual(expect.arrayContaining(['ana', undefined]));
    end();
  });

  test('does not outlive a sign-out that came while it was being opened', async () => {
    const opened = service.signInWithCustomToken(customToken('ana', 60));
    await service.signOut();
    await opened;
    expect(service.isAuthenticated()).toBe(false);
  });

  test('stays closed after a refused token, which is logged without the token', async () => {
    const token = customToken('ana', -60);
    expect(await service.signInWithCustomToken(token)).toBe(false);
    expect(service.isAuthenticated()).toBe(false);
    expect(texts).toEqual([
      'Firebase Auth: Attempting to sign in with custom token',
      expect.stringMatching(/^Firebase Auth: Sign in failed - /),
    ]);
    expect(texts.join()).not.toContain(token);
  });
});

test('push messages are noted and nothing more', async () => {
  simulatedPhone.reset();
  const log = jest.spyOn(console, 'log').mockImplementation(() => {});
  const push = new PushMessages();
  push.register();
  push.start();
  const pushMessage = {messageId: '7', notification: {title: 'How is your knee?'}};
  simulatedPhone.turn({pushMessage});
  simulatedPhone.turn({pushMessage: null, appState: 'background'});
  simulatedPhone.turn({pushMessage});
  expect(log.mock.calls).toEqual([
    ['Message handled in the foreground!', '7'],
    ['Message handled in the background!', '7'],
  ]);
  expect(await push.checkApplicationPermission()).toBe(true);
  simulatedPhone.turn({grantsPermissions: false});
  expect(await push.checkApplicationPermission()).toBe(false);
  push.stop();
});

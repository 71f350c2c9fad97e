/*
 * Tests the simulator from outside, through requests to a server that is started anew for each
 * test. The tests sign seed users in, read codes from the control state, order faults and compare
 * the answers. They rely on the people in the seeds and on the event key in the remote
 * configuration.
 */
import type {Fault} from './faults.ts';
import {startTestServer} from './startTestServer.ts';

type TestWorld = Awaited<ReturnType<typeof startTestServer>>;

/**
 * What the brand's own sign-up and login answer. The login by phone gives a bare jwt instead.
 */
interface Session {
  data: {jwt: string; firebaseToken: string};
}

let world: TestWorld;
let ask: TestWorld['ask'];

// A new server keeps used codes, counted passwords, changed users and ordered faults of one test
// out of the next.
beforeEach(async () => {
  world = await startTestServer();
  ask = world.ask;
});

afterEach(() => world.stop());

/**
 * Has to equal the password of the seeds, because signIn uses it for them as well as for Mara.
 */
const PASSWORD = 'Upright-1';
/**
 * Neither her e-mail address nor her phone number belongs to a seed, so the sign-up meets no
 * duplicate.
 */
const MARA = {
  first_name: 'Mara',
  last_name: 'New',
  email: 'mara@example.com',
  phone: '+14155550150',
  password: PASSWORD,
};

const signIn = async (email: string, password = PASSWORD) =>
  ask<Session>('POST /api/orvello/user/login', {body: {email, password}});

/**
 * Works only while the account still has the expected password; a refused sign-in has no data to
 * read the token from.
 */
const tokenOf = async (email: string): Promise<string> => (await signIn(email)).body.data.jwt;

/**
 * The newest message comes first, so call this right after the request that sends a code.
 */
const lastCode = async (): Promise<string | undefined> => {
  const {body} = await ask<{messages: {code: string}[]}>('GET /control/state');
  return body.messages[0]?.code;
};

/**
 * Differs from the code in every case: "0000" gives "1111", and anything else gives "0000".
 */
const wrong = (code: string | undefined) => (code === '0000' ? '1111' : '0000');

describe('accounts', () => {
  test('a new person signs up, verifies the phone and is known from then on', async () => {
    const signup = await ask<Session>('POST /api/orvello/user/signup', {body: MARA});
    const token = signup.body.data.jwt;
    const verify = (phoneCode: string | undefined) =>
      ask('PATCH /api/orvello/user/verify-phone', {token, body: {phoneCode}});
    expect((await ask('GET /api/user', {token})).body).toMatchObject({
      first_name: 'Mara',
      phone_status: 'PENDING',
    });

    await ask('POST /api/orvello/user/phone-code', {token, body: {}});
    const code = await lastCode();
    // A single wrong try doesn't use the code up, as the right one still works in the next step.
    expect(await verify(wrong(code))).toMatchObject({
      status: 400,
      body: {error: 'InvalidOtpError'},
    });
    expect((await verify(code)).status).toBe(200);
    expect((await ask('GET /api/user', {token})).body).toMatchObject({phone_status: 'VERIFIED'});
    // The same code again is refused, because a code verifies just once.
    expect((await verify(code)).status).toBe(400);
    // The capitals show that sign-in ignores the case of the e-mail address.
    expect((await signIn('Mara@Example.com')).status).toBe(200);
  });

  // Each row spoils one field of an otherwise valid sign-up, so the refusal can have no other
  // cause. The capitals in Paula's address show that duplicates are found regardless of case.
  test.each([
    ['the e-mail address', {email: 'PAULA@example.com'}, 409, {error: 'DuplicateUserEmail'}],
    ['the phone number', {phone: '+14155550101'}, 409, {error: 'DuplicateUserPhone'}],
    ['a weak password', {password: 'upright1'}, 400, {errors: [{dataPath: '.password'}]}],
  ])('a sign-up is refused for %s', async (_, change, status, body) => {
    const answer = await ask('POST /api/orvello/user/signup', {body: {...MARA, ...change}});
    expect(answer).toMatchObject({status, body});
  });

  test('five wrong codes use a code up, and a new one works', async () => {
    const phone = '+14155550107';
    const sendCode = () => ask('POST /api/auth/phone/code', {body: {phone, type: 'login-msk'}});
    const logIn = (phone_code: string | undefined) =>
      ask<{jwt: string}>('POST /api/auth/login', {body: {phone, phone_code}});
    await sendCode();
    const code = await lastCode();
    for (let tries = 0; tries < 5; tries += 1) {
      expect((await logIn(wrong(code))).body).toMatchObject({error: 'InvalidOtpError'});
    }
    // The sixth try has the right code and still fails, since the five before it used the code up.
    expect((await logIn(code)).body).toMatchObject({message: 'Too many verification attempts'});
    await sendCode();
    const {jwt} = (await logIn(await lastCode())).body;
    expect((await ask('GET /api/user', {token: jwt})).body).toMatchObject({first_name: 'Kim'});
  });

  // Both people belong to the same brand and send the same made-up code. Only Kim, the first, is
  // marked with test_user_ind "Y".
  test('only testers of the phone brand get in without a code', async () => {
    const bypass = (phone: string) =>
      ask('POST /api/auth/login', {body: {phone, phone_code: '1234', bypass: true}});
    expect((await bypass('+14155550107')).status).toBe(200);
    expect((await bypass('+14155550108')).status).toBe(400);
  });

  test('wrong passwords are counted, and the right one comes too late', async () => {
    for (let tries = 0; tries < 5; tries += 1) {
      expect((await signIn('paula@example.com', 'wrong')).status).toBe(401);
    }
    // Even the right password gets 429 after five failures. Peter's sign-in shows that the
    // failures count for one account, not for everybody.
    expect((await signIn('paula@example.com')).status).toBe(429);
    expect((await signIn('peter@example.com')).status).toBe(200);
  });

  test('a forgotten password is replaced by way of the e-mailed code, and ends old sessions', async () => {
    const email = 'paula@example.com';
    const oldToken = await tokenOf(email);
    const start = await ask<{data: {token: string}}>('POST /api/orvello/user/forgot-password', {
      body: {email},
    });
    const {token} = start.body.data;
    const setPassword = (resetToken: string) =>
      ask('POST /api/orvello/user/update-password', {
        body: {token: resetToken, password: 'Standing-2'},
      });
    // The token from the first step can't set a password yet; it first has to be exchanged,
    // together with the e-mailed code, for another one.
    expect((await setPassword(token)).status).toBe(409);
    const confirmed = await ask<{data: {token: string}}>('POST /api/orvello/user/verify-otp', {
      body: {token, otp: await lastCode()},
    });
    expect((await setPassword(confirmed.body.data.token)).status).toBe(200);
    // The confirmed token is spent by its first use.
    expect((await setPassword(confirmed.body.data.token)).status).toBe(404);
    expect((await signIn(email)).status).toBe(401);
    expect((await signIn(email, 'Standing-2')).status).toBe(200);
    // This token was issued before the change, so it proves that a new password also ends the
    // sessions that are already open.
    expect((await ask('GET /api/user', {token: oldToken})).status).toBe(401);
  });
});

describe('sessions', () => {
  test('a token is renewed until the session ends, and a forged one opens nothing', async () => {
    const token = await tokenOf('paula@example.com');
    const {jwt} = (await ask<{jwt: string}>('POST /api/auth/refresh', {token})).body;
    expect((await ask('GET /api/user', {token: jwt})).status).toBe(200);

    const [header, , signature] = token.split('.');
    // The expiry, in seconds since 1970, lies far in the future, so the token can't be refused for
    // its age.
    const claims = Buffer.from(JSON.stringify({userId: 1002, generation: 0, exp: 9e9}));
    // The signature was made for Paula's claims and doesn't fit the new ones, which is what has to
    // give the 401.
    const forged = `${header}.${claims.toString('base64url')}.${signature}`;
    expect((await ask('GET /api/user', {token: forged})).status).toBe(401);

    await ask('POST /control/end-sessions');
    // Uses the renewed token, so that renewal is shown to be no way around the end of a session.
    expect((await ask('POST /api/auth/refresh', {token: jwt})).status).toBe(401);
  });

  test("a token changes its own user's data only", async () => {
    const paula = await tokenOf('paula@example.com');
    const peter = await tokenOf('peter@example.com');
    const {user_id} = (await ask<{user_id: number}>('GET /api/user', {token: peter})).body;
    // Paula's token with Peter's id in the body has to be refused outright, not applied to either
    // of them.
    const change = await ask('PATCH /api/user', {token: paula, body: {user_id, weight: 99}});
    expect(change.status).toBe(403);
    // The weight is taken over while the tester mark is silently left at "N", as the next check
    // shows.
    await ask('PATCH /api/user', {token: paula, body: {weight: 70, test_user_ind: 'Y'}});
    await ask('POST /api/user/config', {
      token: paula,
      body: {config: {postureSettings: {range: 3}}},
    });
    expect((await ask('GET /api/user', {token: paula})).body).toMatchObject({
      weight: 70,
      test_user_ind: 'N',
    });
    // The new setting is merged into the configuration: is_setup_done comes from Paula's seed and
    // must survive.
    expect((await ask('GET /api/user/config', {token: paula})).body).toMatchObject({
      config: {is_setup_done: true, postureSettings: {range: 3}},
    });
    expect((await ask('GET /api/user', {token: peter})).body).toMatchObject({weight: null});
    // Compares exactly, unlike toMatchObject, so any setting that slipped over from Paula would
    // fail the test.
    expect((await ask('GET /api/user/config', {token: peter})).body).toEqual({config: {}});
  });
});

test('phones in different worlds share nothing', async () => {
  await ask('POST /worlds/blue/api/orvello/user/signup', {body: MARA});
  const signInAt = (world: string) =>
    ask(`POST ${world}/api/orvello/user/login`, {body: {email: MARA.email, password: PASSWORD}});
  expect((await signInAt('/worlds/blue')).status).toBe(200);
  expect((await signInAt('/worlds/red')).status).toBe(401);
  // Without a world in the address the request goes to the default world, where Mara never signed
  // up either.
  expect((await signInAt('')).status).toBe(401);
});

test('the care plan moves on when every item of a playlist is done', async () => {
  const token = await tokenOf('kim@example.com');
  const getPlaylists = async () => {
    type Item = {id: number};
    type Playlist = Item & {exercises: Item[]; educations: Item[]};
    const {body} = await ask<{playlists: Playlist[]}>('GET /api/playlist?amount=2', {token});
    return body.playlists;
  };
  const [first, second] = await getPlaylists();
  // Both kinds of items count: a playlist is done only when its educations and its exercises are.
  const items = [...(first?.educations ?? []), ...(first?.exercises ?? [])];
  const report = (action: string) =>
    ask('POST /api/item/action', {
      token,
      body: items.map(({id}) => ({item_id: id, action, dt: '2024-05-02T10:00:00.000Z'})),
    });
  await report('start');
  // Starting the items isn't enough, so the first playlist stays in front.
  expect((await getPlaylists())[0]?.id).toBe(first?.id);
  await report('complete');
  expect((await getPlaylists())[0]?.id).toBe(second?.id);
  // An empty object matches whatever stands in its place, but the lengths of the arrays must
  // agree: four blocks, with three playlists in the first.
  expect((await ask('GET /api/care-plan/status', {token})).body).toMatchObject({
    care_plan: {
      blocks: [{playlists: [{is_done: true}, {id: second?.id, is_current: true}, {}]}, {}, {}, {}],
    },
  });
});

describe('faults', () => {
  // Requests are named without "/api", as nameRequest does it: "GET /api/consent/policies" is
  // ordered as "GET /consent/policies".
  const order = (request: string, fault: Fault) =>
    ask('POST /control/faults', {body: {[request]: fault}});
  const POLICIES = 'GET /consent/policies';
  const policies = () => ask('GET /api/consent/policies');

  test('a request is answered as somebody ordered, once or until the fault ends', async () => {
    await order(POLICIES, {status: 503, isOnce: true});
    expect((await policies()).status).toBe(503);
    expect((await policies()).status).toBe(200);

    // The star applies to requests that have no fault under their own name. Without isOnce it
    // stays until the faults are deleted, hence the second 422.
    await order('*', {status: 422, body: {error: 'Dropped'}});
    expect(await policies()).toMatchObject({status: 422, body: {error: 'Dropped'}});
    expect((await policies()).status).toBe(422);
    await ask('DELETE /control/faults');
    expect((await policies()).status).toBe(200);
  });

  test('a broken connection comes before the work or after it', async () => {
    const signUp = () => ask('POST /api/orvello/user/signup', {body: MARA});
    // The connection breaks before the work, so no account is made and the sign-in that follows
    // gets 401.
    await order('POST /orvello/user/signup', {isLost: true, isOnce: true});
    await expect(signUp()).rejects.toThrow();
    expect((await signIn(MARA.email)).status).toBe(401);

    // Now the account is made and only the answer is lost. The fault stays in force, but it names
    // the sign-up alone and leaves the sign-in untouched.
    await order('POST /orvello/user/signup', {isAnswerLost: true});
    await expect(signUp()).rejects.toThrow();
    expect((await signIn(MARA.email)).status).toBe(200);
  });

  test('a stalled request never hears back', async () => {
    // Only the first of the two equal requests may take the fault; the second has to be answered,
    // to show that the server still works.
    await order(POLICIES, {isStalled: true, isOnce: true});
    const answered = jest.fn();
    // The one function serves as both handlers, so an answer and a failure would each count as
    // hearing back. It also handles the rejection if the connection breaks when the server stops.
    policies().then(answered, answered);
    expect((await policies()).status).toBe(200);
    expect(answered).not.toHaveBeenCalled();
  });
});

test('logs and events are kept for whoever shows the right key, without passwords or tokens', async () => {
  const logs = [
    {severity: 3, category: 'AUTH', methodName: 'auth_init', text: '{"eventMsg":"Hi"}'},
  ];
  expect((await ask('POST /logs', {body: logs})).status).toBe(401);
  // Any token that isn't empty will do for logs. Their text arrives as JSON and is kept parsed,
  // which is why the record below holds an object.
  await ask('POST /logs', {body: logs, token: 'any'});
  expect((await ask('GET /control/records?kind=log')).body).toMatchObject([
    {title: 'auth_init', detail: {text: {eventMsg: 'Hi'}}},
  ]);

  const events = {events: [{destinations: [], metadata: {event_type: 'msk_login'}}]};
  const withKey = (key: string) => ask('POST /events', {body: events, headers: {'X-Api-Key': key}});
  expect((await withKey('')).status).toBe(401);
  // Has to be the key that the remote configuration holds, since the event service compares the
  // two.
  expect((await withKey('simulated-event-key')).status).toBe(200);

  await signIn('paula@example.com');
  const requests = JSON.stringify((await ask('GET /control/records?kind=request')).body);
  // Makes sure that the sign-in was recorded at all; otherwise the next check would pass on an
  // empty list.
  expect(requests).toContain('paula@example.com');
  // The password was in the request and the tokens in its answer. A JWT starts with "eyJ", because
  // its header is JSON in base64url.
  expect(requests).not.toMatch(new RegExp(`${PASSWORD}|eyJ`));
});

import {signIn, startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {isRefusedForGood} from '@/services/refusals';
import {ChatService} from './ChatService';
import {CoachNotes} from './CoachNotes';

const KIM = 'kim@example.com';
const BIANCA = 'bianca@example.com';

const userIdOf = (email: string) => String(testWorld.account(email).user.user_id);
const readChat = (email = KIM) =>
  testWorld.world.chats.find(testWorld.account(email).user.user_id)?.messages.map(({body}) => body);

testWorld.renewForEachTest();
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

test('a note waits for the chat and for its writer, and arrives once', async () => {
  await startAs(KIM);
  testWorld.faults['*'] = {status: 503};
  const note = {userId: userIdOf(KIM), text: 'My knee hurts.'};
  await inTime(CoachNotes.send(note));
  expect(readChat()).not.toContain(note.text);

  testWorld.faults = {};
  await inTime(CoachNotes.deliver('somebody else'));
  expect(readChat()).not.toContain(note.text);

  await inTime(CoachNotes.deliver(note.userId));
  await inTime(CoachNotes.deliver(note.userId));
  await settle();
  expect(readChat()?.filter(text => text === note.text)).toHaveLength(1);
  expect(ChatService.listIsReady).toBe(true);
});

test('a note that the chat refuses holds up none behind it, and is not lost', async () => {
  await startAs(KIM);
  testWorld.faults['GET /chat-token'] = {status: 503};
  const userId = userIdOf(KIM);
  await inTime(CoachNotes.send({userId, text: 'Not for the chat.'}));
  await inTime(CoachNotes.send({userId, text: 'My knee hurts.'}));
  testWorld.faults = {'POST /chat/messages': {status: 400, isOnce: true}};
  await inTime(CoachNotes.deliver(userId));
  expect(readChat()).toContain('My knee hurts.');
  expect(readChat()).not.toContain('Not for the chat.');

  await inTime(CoachNotes.deliver(userId));
  expect(readChat()).toContain('Not for the chat.');
});

test('two workouts can bring the same note', async () => {
  await startAs(KIM);
  testWorld.faults['POST /chat/messages'] = {delay: 5000, isOnce: true};
  const note = {userId: userIdOf(KIM), text: 'All good.'};
  void CoachNotes.send(note);
  await settle(1000);
  void CoachNotes.send(note);
  await settle(10_000);
  expect(readChat()?.filter(text => text === note.text)).toHaveLength(2);
});

test("the chat's client on phones tells a refused message from a refused connection", () => {
  const upstream = Object.assign(new Error('Bad Request'), {status: 400, body: {}});
  const expired = {status: {code: 410, status: 'TOKEN_EXPIRED'}};
  const transport = Object.assign(new Error('Transport failure'), {reply: expired});
  expect([upstream, transport].map(isRefusedForGood)).toEqual([true, false]);
});

test.each([
  ['the disk is full', 'GET /chat-token', true],
  ['another note is on its way', 'POST /chat/messages', false],
])('a note never reaches the coach of the next user, though %s', async (_, slow, isDiskFull) => {
  const root = await startAs(KIM);
  testWorld.faults[slow] = {delay: 10_000, isOnce: true};
  simulatedPhone.turn({isDiskFull});
  const note = {userId: userIdOf(KIM), text: 'My knee hurts.'};
  void CoachNotes.send(note);
  void CoachNotes.send({...note, text: 'So does my back.'});
  await settle(1000);
  simulatedPhone.turn({isDiskFull: false});
  await inTime(root.userStore.logoutUser());
  await signIn(root, BIANCA);
  await inTime(root.userStore.initUser());
  await inTime(ChatService.init());
  await settle(30_000);
  expect(readChat(BIANCA)?.join()).not.toMatch(/knee|back/);
});

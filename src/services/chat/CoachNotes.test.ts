import {startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {ChatService} from './ChatService';
import {CoachNotes} from './CoachNotes';

const KIM = 'kim@example.com';

const userIdOf = (email: string) => String(testWorld.account(email).user.user_id);
const readChat = () =>
  testWorld.world.chats.find(testWorld.account(KIM).user.user_id)?.messages.map(({body}) => body);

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

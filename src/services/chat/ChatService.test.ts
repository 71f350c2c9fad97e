import {signIn, startAs} from '@simulator/testing/startStores';
import {inTime, settle, testWorld} from '@simulator/testing/testWorld';
import {CHAT_DRAFT} from '@/constants/storageKeys';
import {conversations} from '@/platform/conversations';
import {keyValueStore} from '@/platform/keyValueStore';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {sleep} from '@/utils/sleep';
import {ChatService} from './ChatService';
import {MessageDraft} from './MessageDraft';

const KIM = 'kim@example.com';
const BIANCA = 'bianca@example.com';
const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

const chatOf = (email: string) => {
  const chat = testWorld.world.chats.find(testWorld.account(email).user.user_id);
  if (!chat) {
    throw new Error(`${email} has no coach`);
  }
  return chat;
};

const openChat = async () => {
  const root = await startAs(KIM);
  await inTime(ChatService.init());
  return root;
};

const getLastText = () => ChatService.channelMessages.at(-1)?.body;

testWorld.renewForEachTest();
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

test('a long history is there from its first message on, in order', async () => {
  const chat = chatOf(KIM);
  for (let count = chat.messages.length; count < 250; count += 1) {
    chat.add('coach', `Message ${count}`);
  }
  // Somebody has deleted one.
  chat.messages.splice(60, 1);
  await openChat();
  expect(ChatService.channelMessages.map(({index}) => index)).toEqual(
    chat.messages.map(({index}) => index),
  );
});

test('a conversation without messages is ready, too', async () => {
  chatOf(KIM).messages.length = 0;
  await openChat();
  expect([ChatService.listIsReady, ChatService.channelMessages]).toEqual([true, []]);
});

test('a message that comes while the history loads is in the list once', async () => {
  await startAs(KIM);
  testWorld.faults['GET /chat/messages'] = {delay: 3000, isOnce: true};
  const started = ChatService.init();
  await settle();
  chatOf(KIM).actAsCoach({text: 'Are you there?'});
  await inTime(started, 5000);
  await settle(5000);
  expect(ChatService.channelMessages.map(({index}) => index)).toEqual([0, 1, 2]);
  expect(ChatService.unreadMessages).toBe(true);
});

test('only the coach counts as a reader', async () => {
  const chat = chatOf(KIM);
  chat.add(chat.identity, 'Hello');
  chat.add(chat.identity, 'Anybody there?');
  chat.markRead(chat.identity);
  await openChat();
  expect(ChatService.lastSeenIndex).toBeUndefined();
  chat.actAsCoach({isRead: true});
  await settle(2000);
  expect(ChatService.lastSeenIndex).toBe(3);
});

test.each([
  ['network', {network: 'offline'}, {network: 'online'}],
  ['user', {appState: 'background'}, {appState: 'active'}],
] as const)('a token that could not be renewed is when the %s returns', async (_, away, back) => {
  await openChat();
  testWorld.faults['GET /chat-token'] = {status: 503};
  jest.setSystemTime(Date.now() + 2 * HOUR);
  await settle(5000);
  simulatedPhone.turn(away);
  testWorld.faults = {};
  chatOf(KIM).actAsCoach({text: 'How are you today?'});
  simulatedPhone.turn(back);
  await settle(5000);
  expect(getLastText()).toBe('How are you today?');
  await expect(inTime(ChatService.sendMessage('Fine!'))).resolves.toBeUndefined();
});

test('the chat goes on by itself after its token has run out', async () => {
  await openChat();
  jest.setSystemTime(Date.now() + 2 * HOUR);
  await settle(2000);
  chatOf(KIM).actAsCoach({text: 'How are you today?'});
  await settle(10_000);
  expect(getLastText()).toBe('How are you today?');
});

test('what was written during minutes without a network is there soon after them', async () => {
  await openChat();
  simulatedPhone.turn({network: 'offline'});
  await settle(10 * MINUTE);
  chatOf(KIM).actAsCoach({text: 'How are you today?'});
  simulatedPhone.turn({network: 'online'});
  await settle(3000);
  expect(getLastText()).toBe('How are you today?');
});

test('the chat goes on after the service has closed its connection', async () => {
  await openChat();
  testWorld.faults['GET /chat/conversations'] = {status: 403, isOnce: true};
  await settle(2000);
  chatOf(KIM).actAsCoach({text: 'How are you today?'});
  await settle(3000);
  expect(getLastText()).toBe('How are you today?');
});

test('no message gets lost that could not be sent', async () => {
  await openChat();
  simulatedPhone.turn({network: 'offline'});
  const {draft} = ChatService;
  draft.write('My knee hurts.');
  const sent = draft.send(text => ChatService.sendMessage(text));
  draft.write('Since yesterday');
  await settle();
  const afterRestart = new MessageDraft();
  await inTime(afterRestart.open(chatOf(KIM).sid));
  expect(afterRestart.text).toBe('My knee hurts.\nSince yesterday');
  await inTime(sent);
  expect(draft.text).toBe(afterRestart.text);
});

test('a draft that the phone could not read at first is not lost by what is typed meanwhile', async () => {
  await openChat();
  ChatService.draft.write('My knee hurts.');
  await settle();
  const afterRestart = new MessageDraft();
  jest.spyOn(keyValueStore, 'getItem').mockRejectedValueOnce(new Error('busy'));
  void afterRestart.open(chatOf(KIM).sid);
  await settle();
  afterRestart.write('Hello');
  await settle(10_000);
  expect(afterRestart.text).toBe('My knee hurts.\nHello');
});

test('messages that could not be sent return in the order in which they were written', async () => {
  await openChat();
  const {draft} = ChatService;
  const send = (text: string, time: number, isTaken = false) => {
    draft.write(text);
    void draft.send(async () => {
      await sleep(time);
      if (!isTaken) {
        throw new Error('Offline');
      }
    });
  };
  send('My knee hurts.', 1000);
  send('Since yesterday.', 2000);
  send('Hello?', 3000, true);
  send('What can I do?', 500);
  draft.write('Thanks');
  await settle(5000);
  expect(draft).toMatchObject({
    text: 'My knee hurts.\nSince yesterday.\nWhat can I do?\nThanks',
    sending: [],
    hasFailed: true,
  });
});

test('a message of which only the answer got lost does not wait to be sent again', async () => {
  await openChat();
  testWorld.faults['POST /chat/messages'] = {isAnswerLost: true};
  ChatService.draft.write('Hello');
  await inTime(ChatService.draft.send(text => ChatService.sendMessage(text)));
  await settle(5000);
  expect([getLastText(), ChatService.draft.text]).toEqual(['Hello', '']);
  // An entry would keep the user's record on the phone after the log-out.
  expect(await keyValueStore.getAllKeys()).not.toContain(CHAT_DRAFT);
});

test('a message that had arrived when the app ended does not wait to be sent again', async () => {
  await openChat();
  const chat = chatOf(KIM);
  ChatService.draft.write('Hello');
  void ChatService.draft.send(() => new Promise(() => {}));
  ChatService.draft.write('And');
  await settle();
  chat.add(chat.identity, 'Hello');
  ChatService.clientShutdown();
  await inTime(ChatService.init());
  await settle();
  expect([getLastText(), ChatService.draft.text]).toEqual(['Hello', 'And']);
});

test('a start without a network is made up for, and a message that was not sent is reported', async () => {
  await startAs(KIM);
  simulatedPhone.turn({network: 'offline'});
  await inTime(ChatService.init());
  expect(ChatService.twilioToken).toBeUndefined();
  await expect(ChatService.sendMessage('Hello')).rejects.toThrow();
  simulatedPhone.turn({network: 'online'});
  await settle(1000);
  expect(ChatService.listIsReady).toBe(true);
});

test('a start that fails after the network has returned is tried again', async () => {
  await startAs(KIM);
  testWorld.faults['GET /chat/messages'] = {status: 503, delay: 3000, isOnce: true};
  void ChatService.init();
  await settle(500);
  simulatedPhone.turn({network: 'offline'});
  simulatedPhone.turn({network: 'online'});
  await settle(10_000);
  expect(ChatService.listIsReady).toBe(true);
});

test('a client that could not load the conversations gives way to another one', async () => {
  await startAs(KIM);
  const createClient = conversations.create;
  jest.spyOn(conversations, 'create').mockImplementationOnce(async token => {
    const client = await createClient(token);
    client.getSubscribedConversations = () => new Promise(() => {});
    return client;
  });
  void ChatService.init();
  await settle(60_000);
  await inTime(ChatService.resume());
  expect(ChatService.listIsReady).toBe(true);
});

test.each(['GET /chat-token', 'GET /chat/conversations', 'GET /chat/messages'])(
  'the next user sees nothing of a chat whose %s was under way at the log-out',
  async request => {
    const root = await startAs(KIM);
    testWorld.faults[request] = {delay: 3000, isOnce: true};
    void ChatService.init();
    await settle(1000);
    ChatService.draft.write('Dear Dana');
    await inTime(root.userStore.logoutUser());
    await signIn(root, BIANCA);
    await inTime(root.userStore.initUser());
    await inTime(ChatService.init());
    await settle(10_000);
    chatOf(KIM).actAsCoach({text: 'For Kim only'});
    await settle(5000);
    expect(ChatService.channelMessages.map(({body}) => body)).toEqual(
      chatOf(BIANCA).messages.map(({body}) => body),
    );
    expect(ChatService.draft.text).toBe('');
  },
);

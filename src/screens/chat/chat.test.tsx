import {freeze} from '@simulator/testing/freeze';
import {openPages, Pages} from '@simulator/testing/openPages';
import {passTime} from '@simulator/testing/passTime';
import {startAs} from '@simulator/testing/startStores';
import {testWorld} from '@simulator/testing/testWorld';
import {fireEvent, screen} from '@testing-library/react-native';
import {simulatedPhone} from '@/platform/simulatedPhone';
import {ChatService} from '@/services/chat/ChatService';
import {Chat} from './Chat';
import {Conversation} from './Conversation';

const KIM = 'kim@example.com';

/** Opens the page right after the chat has been started. */
async function openChat() {
  const store = await startAs(KIM);
  void ChatService.init();
  await openPages(
    store,
    <>
      <Pages.Screen component={Chat} name="Chat" />
      <Pages.Screen component={Conversation} name="Conversation" />
    </>,
  );
  const chat = testWorld.world.chats.find(testWorld.account(KIM).user.user_id);
  if (!chat) {
    throw new Error('Kim has no coach');
  }
  return chat;
}

const write = async (text: string) => {
  await fireEvent.changeText(screen.getByLabelText('Message'), text);
  await fireEvent.press(screen.getByLabelText('Send message'));
  await passTime(2000);
};

testWorld.renewForEachTest();
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}));

test('a message shows as read once the coach has read it, and the answer counts as read', async () => {
  const chat = await openChat();
  await passTime(1000);
  chat.isCoachThere = false;
  await write('Good morning!');
  expect(screen.getByTestId('chat_unread_icon')).toBeTruthy();
  chat.actAsCoach({text: 'Hello Kim!'});
  await passTime(2000);
  expect(screen.getByText('Hello Kim!')).toBeTruthy();
  expect(screen.getByTestId('chat_read_icon')).toBeTruthy();
  expect(ChatService.unreadMessages).toBe(false);
  expect(chat.countUnread(chat.identity)).toBe(0);
});

test('of a long history the newest messages are drawn, and older ones as the user goes up to them', async () => {
  const chat = testWorld.world.chats.find(testWorld.account(KIM).user.user_id);
  for (let count = 0; count < 100; count += 1) {
    chat?.add('coach', `Message ${count}`);
  }
  await openChat();
  await passTime(2000);
  expect(screen.getByText('Message 99')).toBeTruthy();
  expect(screen.queryByText('Message 69')).toBeNull();
  const [list] = screen.container.queryAll(({type}) => type === 'RCTScrollView');
  const scrollTo = async (y: number) => {
    const nativeEvent = {contentOffset: {y}, layoutMeasurement: {height: 600}};
    await (list && fireEvent.scroll(list, {nativeEvent}));
  };
  // By itself the list goes down to its end.
  await scrollTo(200);
  expect(screen.queryByText('Message 69')).toBeNull();
  await scrollTo(100);
  expect(screen.getByText('Message 69')).toBeTruthy();
  expect(screen.queryByText('Message 39')).toBeNull();

  // Each fling ends at the top, and nothing tells that the list has kept their place in between.
  const finishDrawing = async () => list && fireEvent(list, 'contentSizeChange', 375, 9000);
  await finishDrawing();
  await scrollTo(0);
  expect(screen.getByText('Message 39')).toBeTruthy();
  await finishDrawing();
  await scrollTo(0);
  expect(screen.getByText('Message 9')).toBeTruthy();
});

test('a message goes once, as the phone has corrected it after the tap', async () => {
  const chat = await openChat();
  await passTime(1000);
  simulatedPhone.turn({os: 'ios'});
  const field = screen.getByLabelText('Message');
  await fireEvent.changeText(field, 'Good mornign');
  await fireEvent.press(screen.getByLabelText('Send message'));
  await fireEvent.press(screen.getByLabelText('Send message'));
  await fireEvent.changeText(field, 'Good morning');
  await passTime(2000);
  expect(field.props.value).toBe('');
  expect(chat.messages.slice(2).map(({body}) => body)).toEqual(['Good morning']);
});

test('a message that could not be sent is back in the field', async () => {
  await openChat();
  await passTime(1000);
  simulatedPhone.turn({network: 'offline'});
  await write('My back hurts');
  expect(screen.getByLabelText('Message').props.value).toBe('My back hurts');
  expect(screen.getByRole('alert')).toBeTruthy();
});

test('a start that is under way is waited for; when it fails, the user can try again', async () => {
  testWorld.faults['GET /chat-token'] = {status: 500, delay: 3000};
  await openChat();
  await passTime(1000);
  expect(screen.queryByText('Oops...')).toBeNull();
  expect(screen.getByLabelText('Loading')).toBeTruthy();
  await passTime(5000);
  // The service itself has a fault of its own.
  testWorld.faults = {'GET /chat/conversations': {status: 500}};
  await fireEvent.press(screen.getByText('Try again'));
  await passTime(5000);
  // Without the dialog, too.
  await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  await passTime(1000);
  expect(screen.queryByText('Oops...')).toBeNull();
  expect(screen.queryByLabelText('Loading')).toBeNull();
  testWorld.faults = {};
  await fireEvent.press(screen.getByText('Try again'));
  await passTime(2000);
  expect(screen.getByText('Dana Meyer')).toBeTruthy();
});

test('a start that the phone has frozen begins anew without a word', async () => {
  testWorld.faults['GET /chat-token'] = {delay: 3000};
  await openChat();
  await passTime(1500);
  await freeze(60 * 60_000);
  expect(screen.queryByText('Oops...')).toBeNull();
  await passTime(10_000);
  expect(screen.getByText('Dana Meyer')).toBeTruthy();
});

test('only the chat itself can say that the user has no coach yet', async () => {
  const list = 'GET /chat/conversations';
  testWorld.faults[list] = {status: 500};
  await openChat();
  await passTime(5000);
  expect(screen.queryByText(/We’re working on finding/)).toBeNull();
  testWorld.faults[list] = {status: 200, body: {conversations: [], isTokenEnding: false}};
  simulatedPhone.turn({network: 'offline'});
  simulatedPhone.turn({network: 'online'});
  await passTime(5000);
  expect(screen.getByText(/We’re working on finding/)).toBeTruthy();
});

import type {ChatState} from '../server/chat.ts';
import {button, choice, element, fill, row} from './dom.ts';

const order = (chat: ChatState, body: object) =>
  fetch(`/control/coach?${new URLSearchParams({user: chat.identity})}`, {
    method: 'POST',
    body: JSON.stringify(body),
  });

let chats: readonly ChatState[] = [];
let shownIdentity = '';
const findShown = () => chats.find(({identity}) => identity === shownIdentity) ?? chats[0];

// Kept, so that news of the chat doesn't disturb who writes here.
const text = element('input', {type: 'text', ariaLabel: 'Write as the coach'});

const send = (): void => {
  const chat = findShown();
  if (chat && text.value) {
    void order(chat, {text: text.value});
    text.value = '';
  }
};
text.onkeydown = ({key}) => key === 'Enter' && send();
const writingRow = row(text, button('Send', send));

const createLine = ({body, isByCoach}: ChatState['latest'][number], name: string) =>
  element('p', {}, element('b', {}, isByCoach ? 'Coach' : name), ` ${body}`);

const showChat = (): void => {
  const chat = findShown();
  if (!chat) {
    return;
  }
  const {name, unreadCount, isCoachThere, latest} = chat;
  const people = chats.map(({identity, name: other}) => [identity, other] as const);
  const choosePerson = choice('Chat with', people, chat.identity, identity => {
    shownIdentity = identity;
    showChat();
  });
  const hasFocus = document.activeElement === text;
  fill(
    'coach',
    'The coach’s side of the chat',
    ...(chats.length > 1 ? [row(choosePerson)] : []),
    ...latest.map(message => createLine(message, name)),
    writingRow,
    row(
      choice(
        'Who answers',
        [
          [true, 'Answers by herself'],
          [false, 'Only I write'],
        ],
        isCoachThere,
        isThere => void order(chat, {isCoachThere: isThere}),
      ),
      ...(unreadCount > 0
        ? [button(`Read ${unreadCount} new`, () => void order(chat, {isRead: true}))]
        : []),
    ),
  );
  if (hasFocus) {
    text.focus();
  }
};

/** Empty until somebody's app has opened a chat. */
export const updateCoach = (newChats: readonly ChatState[]): void => {
  chats = newChats;
  showChat();
};

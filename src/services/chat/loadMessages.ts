import type {Conversation, Message} from '@/platform/conversations';
import {Places} from '@/utils/Places';
import {receive} from './receive';

/** The most messages that the chat service gives at once. */
const LARGEST_PAGE = 100;
const PAGES_AT_A_TIME = 4;

/** The whole conversation, oldest first. */
export async function loadMessages(conversation: Conversation): Promise<Message[]> {
  const count = await receive(conversation.getMessagesCount());
  // The service refuses a page of none.
  const pageSize = Math.min(Math.max(count, 1), LARGEST_PAGE);
  const {items: latest, hasPrevPage} = await receive(conversation.getMessages(pageSize));
  const places = new Places(PAGES_AT_A_TIME);
  const older: Promise<Message[]>[] = [];
  const first = hasPrevPage ? (latest[0]?.index ?? 0) : 0;
  for (let index = first; index > 0; index -= LARGEST_PAGE) {
    older.push(places.take(() => loadMessagesBefore(conversation, index)));
  }
  const messages = [...(await Promise.all(older)).flat(), ...latest];
  // Where messages are missing, a page reaches into the next one.
  const byIndex = new Map(messages.map(message => [message.index, message]));
  return [...byIndex.values()].sort((a, b) => a.index - b.index);
}

const loadMessagesBefore = async (conversation: Conversation, index: number) =>
  (await receive(conversation.getMessages(LARGEST_PAGE, index - 1))).items;

/** From the message with this index on; without one from the first. */
export async function loadMessagesFrom(
  conversation: Conversation,
  index: number | undefined,
): Promise<Message[]> {
  const {items} = await receive(conversation.getMessages(LARGEST_PAGE, index, 'forward'));
  return items;
}

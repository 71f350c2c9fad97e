import type {Conversation, Message} from '@/platform/conversations';
import {receive} from './receive';

/** The most messages that the chat service gives at once. */
const LARGEST_PAGE = 100;

/** The whole conversation, oldest first. */
export async function loadMessages(conversation: Conversation): Promise<Message[]> {
  const count = await receive(conversation.getMessagesCount());
  // The service refuses a page of none.
  const pageSize = Math.min(Math.max(count, 1), LARGEST_PAGE);
  let page = await receive(conversation.getMessages(pageSize));
  let messages = page.items;
  while (page.hasPrevPage) {
    page = await receive(page.prevPage());
    messages = [...page.items, ...messages];
  }
  return messages;
}

/** From the message with this index on; without one from the first. */
export async function loadMessagesFrom(
  conversation: Conversation,
  index: number | undefined,
): Promise<Message[]> {
  const {items} = await receive(conversation.getMessages(LARGEST_PAGE, index, 'forward'));
  return items;
}

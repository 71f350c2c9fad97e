import type {Message} from '@/platform/conversations';

export interface ChatMessage {
  sid: string;
  /** The sender's chat identity. */
  author: string;
  body: string;
  dateCreated: Date;
  isOutgoing: boolean;
  /** Grows from message to message, with gaps. */
  index: number;
}

/** The user's chat identity: the second part of the conversation's name, as in "msk_1007_coach". */
export const getUniqueId = (uniqueName: string | null): string | undefined =>
  uniqueName?.split('_')[1];

export const formatMessage = (message: Message): ChatMessage => {
  const {sid, author, body, dateCreated, index, conversation} = message;
  return {
    sid,
    author: author ?? '',
    body: body ?? '',
    dateCreated: dateCreated ?? new Date(),
    isOutgoing: author !== null && author === getUniqueId(conversation.uniqueName),
    index,
  };
};

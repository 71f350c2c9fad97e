import {format} from 'date-fns/format';
import {useEffect, useRef} from 'react';
import {ScrollView, type ScrollViewInstance, StyleSheet} from 'react-native';
import {monthDayYear} from '@/constants/chatConstants';
import {useKeyboardVisible} from '@/hooks/useKeyboardVisible';
import {useLater} from '@/hooks/useLater';
import type {ChatMessage} from '@/services/chat/ChatMessage';
import {ConversationItem} from './ConversationItem';

interface ConversationListProps {
  messageList: readonly ChatMessage[];
  /** The index of the last message that the coach has read. */
  coachLastSeenMsgIndex: number | undefined;
}

/** ms */
const FIRST_SCROLL_DELAY = 1000;

export function ConversationList({messageList, coachLastSeenMsgIndex}: ConversationListProps) {
  const list = useRef<ScrollViewInstance>(null);
  const later = useLater();
  const {isKeyboardVisible} = useKeyboardVisible();
  const newestSid = messageList.at(-1)?.sid;

  const isFirst = useRef(true);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each of these changes leads back to the end
  useEffect(() => {
    later(isFirst.current ? FIRST_SCROLL_DELAY : 0, () => list.current?.scrollToEnd());
    isFirst.current = false;
  }, [later, newestSid, coachLastSeenMsgIndex, isKeyboardVisible]);

  const days = messageList.map(({dateCreated}) => format(dateCreated, monthDayYear));
  return (
    <ScrollView
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      ref={list}
      style={styles.list}
    >
      {messageList.map((item, index) => (
        <ConversationItem
          item={item}
          key={item.sid}
          newDay={days.indexOf(days[index] ?? '') === index ? days[index] : undefined}
          wasRead={coachLastSeenMsgIndex !== undefined && item.index <= coachLastSeenMsgIndex}
        />
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  list: {flex: 1},
  content: {gap: 16, paddingVertical: 24, paddingHorizontal: 16},
});

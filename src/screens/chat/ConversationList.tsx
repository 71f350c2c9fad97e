import {format} from 'date-fns/format';
import {type RefObject, useEffect, useRef, useState} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
} from 'react-native';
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

/** Messages that are drawn at once: more than a screenful, and soon done on slow phones. */
const PORTION = 30;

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

  const {firstDrawn, ...scrolling} = useOlderMessages(messageList.length, list);
  return (
    <ScrollView
      {...scrolling}
      contentContainerStyle={styles.content}
      keyboardShouldPersistTaps="handled"
      ref={list}
      style={styles.list}
    >
      {messageList.slice(firstDrawn).map((item, index) => (
        <ConversationItem
          item={item}
          key={item.sid}
          newDay={getNewDay(item, messageList[firstDrawn + index - 1])}
          wasRead={coachLastSeenMsgIndex !== undefined && item.index <= coachLastSeenMsgIndex}
        />
      ))}
    </ScrollView>
  );
}

/** The newest messages are drawn first. Older ones follow while the user scrolls up to them. */
function useOlderMessages(count: number, list: RefObject<ScrollViewInstance | null>) {
  const [firstDrawn, setFirstDrawn] = useState(() => Math.max(count - PORTION, 0));
  const lastOffset = useRef(0);
  const isDrawing = useRef(false);
  /** The user was at the top before the last portion was drawn. No event would tell of them again. */
  const isAwaited = useRef(false);

  const drawPortion = () => {
    isDrawing.current = firstDrawn > 0;
    if (isDrawing.current && lastOffset.current === 0) {
      // At their very top, browsers would not keep the place.
      list.current?.scrollTo({y: 1, animated: false});
    }
    setFirstDrawn(Math.max(firstDrawn - PORTION, 0));
  };

  const drawOlder = ({nativeEvent}: NativeSyntheticEvent<NativeScrollEvent>) => {
    const {contentOffset, layoutMeasurement} = nativeEvent;
    const isGoingUp = contentOffset.y < lastOffset.current;
    lastOffset.current = contentOffset.y;
    if (isGoingUp && contentOffset.y < layoutMeasurement.height) {
      if (isDrawing.current) {
        isAwaited.current = contentOffset.y === 0;
      } else {
        drawPortion();
      }
    }
  };

  return {
    firstDrawn,
    // What the user is reading stays where it is.
    maintainVisibleContentPosition: {minIndexForVisible: 0},
    onScroll: drawOlder,
    // Android phones would leave out the last event of a fast fling, and the list would end at its top.
    scrollEventThrottle: 16,
    onContentSizeChange: () => {
      if (isAwaited.current) {
        isAwaited.current = false;
        drawPortion();
      } else if (isDrawing.current) {
        isDrawing.current = false;
        // The user is further down now, and can be back at the top before any event has told of it.
        lastOffset.current = Number.POSITIVE_INFINITY;
      }
    },
  };
}

const getDay = ({dateCreated}: ChatMessage) => format(dateCreated, monthDayYear);

function getNewDay(message: ChatMessage, before: ChatMessage | undefined): string | undefined {
  const day = getDay(message);
  return before && getDay(before) === day ? undefined : day;
}

const styles = StyleSheet.create({
  list: {flex: 1},
  content: {gap: 16, paddingVertical: 24, paddingHorizontal: 16},
});

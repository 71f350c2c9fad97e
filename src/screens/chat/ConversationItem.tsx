import {format} from 'date-fns/format';
import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {timeAmPm} from '@/constants/chatConstants';
import type {ChatMessage} from '@/services/chat/ChatMessage';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {TextHandler} from './TextHandler';

interface ConversationItemProps {
  item: ChatMessage;
  /** Stands above the first message of a day. */
  newDay: string | undefined;
  wasRead: boolean;
}

export const ConversationItem = memo(function ConversationItem({
  item,
  newDay,
  wasRead,
}: ConversationItemProps) {
  const messageTime = format(item.dateCreated, timeAmPm);
  return (
    <>
      {newDay && (
        <Text isNotTranslated style={styles.day} testID={automationIDs.chatNewDate}>
          {newDay}
        </Text>
      )}
      {item.isOutgoing ? (
        <OutgoingChat item={item} messageTime={messageTime} wasRead={wasRead} />
      ) : (
        <IncomingChat item={item} messageTime={messageTime} />
      )}
    </>
  );
});

interface BubbleProps {
  item: ChatMessage;
  messageTime: string;
}

const OutgoingChat = ({item, messageTime, wasRead}: BubbleProps & {wasRead: boolean}) => (
  <View style={[styles.message, styles.outgoing]}>
    <TextHandler
      body={item.body}
      style={[styles.bubble, styles.outgoingBubble]}
      testID={`${automationIDs.chatUserMessage}_${item.index}`}
    />
    <View style={styles.status}>
      <MessageTime index={item.index} time={messageTime} />
      <ReadMark wasRead={wasRead} />
    </View>
  </View>
);

const IncomingChat = ({item, messageTime}: BubbleProps) => (
  <View style={styles.message}>
    <TextHandler
      body={item.body}
      style={[styles.bubble, styles.incomingBubble]}
      testID={`${automationIDs.chatCoachMessage}_${item.index}`}
    />
    <MessageTime index={item.index} time={messageTime} />
  </View>
);

function ReadMark({wasRead}: {wasRead: boolean}) {
  const label = useControlName(wasRead ? 'messageRead' : 'messageSent');
  return (
    <SvgView
      accessibilityLabel={label}
      accessible
      svg={wasRead ? <icons.IconChatRead /> : <icons.IconChatUnread />}
      testID={wasRead ? automationIDs.chatReadIcon : automationIDs.chatUnreadIcon}
    />
  );
}

const MessageTime = ({index, time}: {index: number; time: string}) => (
  <Text isNotTranslated style={styles.time} testID={`${automationIDs.chatTime}_${index}`}>
    {time}
  </Text>
);

const styles = StyleSheet.create({
  day: {...typography.caption.DarkGreyRegular, textAlign: 'center'},
  message: {width: '80%', gap: 4},
  outgoing: {alignSelf: 'flex-end'},
  bubble: {
    ...typography.body_large.DarkRegular,
    paddingVertical: 12,
    paddingHorizontal: 16,
    overflow: 'hidden',
    borderRadius: 16,
  },
  outgoingBubble: {backgroundColor: colors.blue_shade1_opacity, borderBottomRightRadius: 4},
  incomingBubble: {backgroundColor: colors.light_grey2, borderBottomLeftRadius: 4},
  status: {flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: 4},
  time: typography.caption.DarkGreyRegular,
});

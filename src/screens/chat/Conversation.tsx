import {useIsFocused} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {KeyboardAvoidingView, StyleSheet} from 'react-native';
import {withStores} from '@/components/hocs/withStores';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import type {Message, Participant} from '@/platform/conversations';
import {Analytics} from '@/services/analytics/Analytics';
import {ChatEvents} from '@/services/chat/ChatEvents';
import {formatMessage} from '@/services/chat/ChatMessage';
import {ChatService} from '@/services/chat/ChatService';
import {colors} from '@/theme/colors';
import {unawaited} from '@/utils/unawaited';
import {ChatHeader} from './ChatHeader';
import {ConversationList} from './ConversationList';
import {MessageField} from './MessageField';

const report = (event: 'conversation_started' | 'message_read' | 'conversation_ended') =>
  void Analytics.sendEvent(AnalyticEvents[event], {
    [AnalyticProperties.screenName]: AnalyticScreens.Chat,
  });

const markRead = () => unawaited('Messages', ChatService.updateLastReadMessage());

/** The chat with the coach. */
export const Conversation = withStores(function Conversation() {
  const isFocused = useIsFocused();
  const [lastSeenIndex, setLastSeenIndex] = useState(ChatService.lastSeenIndex);

  useFocusDuration({
    action: () => {
      report('conversation_started');
      if (ChatService.unreadMessages) {
        report('message_read');
      }
      markRead();
      void ChatService.resume();
    },
    callback: () => report('conversation_ended'),
  });

  const handleMessage = useEffectEvent((message: Message) => {
    if (isFocused || formatMessage(message).isOutgoing) {
      markRead();
    }
  });
  useEffect(() => {
    const stopListening = ChatService.on(ChatEvents.MESSAGE_ADDED, message =>
      handleMessage(message),
    );
    const followCoach = ({participant}: {participant: Participant}) => {
      if (!ChatService.isUser(participant)) {
        setLastSeenIndex(participant.lastReadMessageIndex ?? undefined);
      }
    };
    ChatService.onParticipantUpdate(followCoach);
    return () => {
      stopListening();
      ChatService.unsubscribeChannelEvents(followCoach);
    };
  }, []);

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <ChatHeader coachName={ChatService.subscribedChannel?.friendlyName ?? ''} />
      <ConversationList
        coachLastSeenMsgIndex={lastSeenIndex}
        messageList={ChatService.channelMessages}
      />
      <MessageField />
    </KeyboardAvoidingView>
  );
});

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
});

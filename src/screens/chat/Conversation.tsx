import {useEffect} from 'react';
import {KeyboardAvoidingView, StyleSheet} from 'react-native';
import {withStores} from '@/components/hocs/withStores';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import {useIsInFront} from '@/hooks/useIsInFront';
import {Analytics} from '@/services/analytics/Analytics';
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

/** The chat with the coach. */
export const Conversation = withStores(function Conversation() {
  const isInFront = useIsInFront();
  const newest = ChatService.channelMessages.at(-1);

  useFocusDuration({
    action: () => {
      report('conversation_started');
      if (ChatService.unreadMessages) {
        report('message_read');
      }
      void ChatService.resume();
    },
    callback: () => report('conversation_ended'),
  });

  useEffect(() => {
    if (isInFront || newest?.isOutgoing) {
      unawaited('Marking messages as read', ChatService.updateLastReadMessage());
    }
  }, [isInFront, newest]);

  return (
    <KeyboardAvoidingView behavior="padding" style={styles.page}>
      <ChatHeader coachName={ChatService.subscribedChannel?.friendlyName ?? ''} />
      <ConversationList
        coachLastSeenMsgIndex={ChatService.lastSeenIndex}
        messageList={ChatService.channelMessages}
      />
      <MessageField />
    </KeyboardAvoidingView>
  );
});

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
});

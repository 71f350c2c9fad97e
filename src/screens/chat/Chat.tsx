import {useFocusEffect} from '@react-navigation/native';
import type {StackNavigationProp} from '@react-navigation/stack';
import {when} from 'mobx';
import {useCallback, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Loader} from '@/components/atoms/Loader';
import {SomethingWrongDialog} from '@/components/dialogs/SomethingWrongDialog';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {ChatService} from '@/services/chat/ChatService';
import type {ChatStackParams} from '@/services/navigation/routes';
import {unawaited} from '@/utils/unawaited';
import {NoPtAssigned} from './NoPtAssigned';

interface ChatProps extends StoreProps {
  navigation: StackNavigationProp<ChatStackParams, 'Chat'>;
}

/** Waits for the conversation with the coach, and gives way to it. */
export const Chat = withStores(function Chat({navigation}: ChatProps) {
  const [hasFailed, setHasFailed] = useState(false);

  useEffect(
    () =>
      when(
        () => ChatService.listIsReady,
        () => navigation.replace('Conversation'),
      ),
    [navigation],
  );

  useFocusEffect(
    useCallback(() => {
      let isFocused = true;
      const checkStart = async () => {
        await ChatService.init();
        if (isFocused && !ChatService.twilioToken) {
          setHasFailed(true);
        }
      };
      unawaited('Starting the chat', checkStart());
      return () => {
        isFocused = false;
        setHasFailed(false);
      };
    }, []),
  );

  return (
    <>
      {ChatService.hasNoCoach ? (
        <NoPtAssigned />
      ) : (
        <View style={styles.loading}>
          <Loader />
        </View>
      )}
      <SomethingWrongDialog
        isVisible={hasFailed}
        onBtnPress={() => {
          setHasFailed(false);
          void ChatService.init();
        }}
        onClosePressed={() => setHasFailed(false)}
        screenName={AnalyticScreens.Chat}
        shouldDisplayError={hasFailed}
      />
    </>
  );
});

const styles = StyleSheet.create({
  loading: {flex: 1, alignItems: 'center', justifyContent: 'center'},
});

import {useFocusEffect} from '@react-navigation/native';
import type {StackNavigationProp} from '@react-navigation/stack';
import {when} from 'mobx';
import {useCallback, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Loader} from '@/components/atoms/Loader';
import {SomethingWrongDialog} from '@/components/dialogs/SomethingWrongDialog';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {NoInternetCard} from '@/components/webPage/NoInternetCard';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {ChatService} from '@/services/chat/ChatService';
import type {ChatStackParams} from '@/services/navigation/routes';
import {MobileDevice} from '@/services/phone/MobileDevice';
import {unawaited} from '@/utils/unawaited';
import {NoPtAssigned} from './NoPtAssigned';

interface ChatProps extends StoreProps {
  navigation: StackNavigationProp<ChatStackParams, 'Chat'>;
}

/** Waits for the conversation with the coach, and gives way to it. */
export const Chat = withStores(function Chat({navigation}: ChatProps) {
  const [isFailureTold, setIsFailureTold] = useState(false);

  useEffect(
    () =>
      when(
        () => ChatService.listIsReady,
        () => navigation.replace('Conversation'),
      ),
    [navigation],
  );

  const start = useCallback(async () => {
    setIsFailureTold(false);
    const isSameVisit = MobileDevice.trackVisit();
    await ChatService.init();
    // What the phone has cut off with the app begins anew by itself.
    setIsFailureTold(isSameVisit() && navigation.isFocused() && !ChatService.listIsReady);
  }, [navigation]);

  useFocusEffect(
    useCallback(() => {
      unawaited('Starting the chat', start());
      return () => setIsFailureTold(false);
    }, [start]),
  );

  const {hasNoCoach, hasStartFailed} = ChatService;
  const isFailureShown = isFailureTold && !hasNoCoach;
  return (
    <>
      {hasNoCoach && <NoPtAssigned />}
      {!hasNoCoach && hasStartFailed && (
        <NoInternetCard onTryAgain={() => void start()} text="something_went_wrong" />
      )}
      {!(hasNoCoach || hasStartFailed) && (
        <View style={styles.loading}>
          <Loader />
        </View>
      )}
      <SomethingWrongDialog
        isVisible={isFailureShown}
        onBtnPress={() => void start()}
        onClosePressed={() => setIsFailureTold(false)}
        screenName={AnalyticScreens.Chat}
        shouldDisplayError={isFailureShown}
      />
    </>
  );
});

const styles = StyleSheet.create({
  loading: {flex: 1, alignItems: 'center', justifyContent: 'center'},
});

import {reaction} from 'mobx';
import {useEffect, useState} from 'react';
import {useAppState} from '@/hooks/useAppState';
import {ChatService} from '@/services/chat/ChatService';
import {initializeFgScan} from '@/stores/peripheral/initializeFgScan';
import {useStore} from '@/stores/useStore';

/** Looks for the user's sensor at each return to the app. Gives back whether the coach has written. */
export function useMainStackWrapper(): boolean {
  const {userStore, peripheralStore} = useStore();
  const {isForeground} = useAppState();
  const [hasUnreadMessages, setHasUnreadMessages] = useState(false);

  useEffect(
    () => initializeFgScan(userStore, peripheralStore, isForeground),
    [userStore, peripheralStore, isForeground],
  );
  useEffect(
    () => reaction(() => ChatService.unreadMessages, setHasUnreadMessages, {fireImmediately: true}),
    [],
  );
  return hasUnreadMessages;
}

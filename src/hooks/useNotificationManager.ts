import {useEffect} from 'react';
import {appState} from '@/platform/appState';
import {links} from '@/platform/links';
import {localNotifications} from '@/platform/localNotifications';
import type {NotificationData} from '@/platform/localNotifications/types';
import {phone} from '@/platform/phone';
import {unawaited} from '@/utils/unawaited';
import {useThrottledFn} from './useThrottledFn';

/** ms */
const REMOVAL_DELAY = 5000;

/** Clears old notifications once the user is back, and follows the links of those that they tap. */
export function useNotificationManager(): void {
  const clearNotifications = useThrottledFn(
    () => unawaited('Removing old notifications', removeDeliveredSoon()),
    REMOVAL_DELAY,
    undefined,
    [],
  );

  useEffect(() => {
    let previousState = appState.current;
    const stopAppState = appState.subscribe(state => {
      if (previousState !== 'active' && state === 'active') {
        clearNotifications();
      }
      previousState = state;
    });
    const stopTaps = phone.os === 'ios' ? localNotifications.onTap(followLink) : undefined;
    return () => {
      stopAppState();
      stopTaps?.();
      clearNotifications.cancel();
    };
  }, [clearNotifications]);
}

async function removeDeliveredSoon(): Promise<void> {
  if ((await localNotifications.countDelivered()) > 0) {
    setTimeout(() => unawaited('Removing old notifications', removeDelivered()), REMOVAL_DELAY);
  }
}

async function removeDelivered(): Promise<void> {
  await localNotifications.removeDelivered();
  console.log('All local messages cleared');
}

function followLink({ab_uri: link}: NotificationData): void {
  if (typeof link === 'string' && link) {
    unawaited('Opening the link of a notification', links.open(link));
  }
}

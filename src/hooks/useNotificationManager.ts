import {useEffect} from 'react';
import {appState} from '@/platform/appState';
import {device} from '@/platform/device';
import {links} from '@/platform/links';
import {localNotifications} from '@/platform/localNotifications';
import type {NotificationData} from '@/platform/localNotifications/types';
import {useThrottledFn} from './useThrottledFn';

/** ms */
const REMOVAL_DELAY = 5000;

/** Clears old notifications once the user is back, and follows the links of those that they tap. */
export function useNotificationManager(): void {
  const clearNotifications = useThrottledFn(removeDeliveredSoon, REMOVAL_DELAY, undefined, []);

  useEffect(() => {
    let previousState = appState.current;
    const stopAppState = appState.subscribe(state => {
      if (previousState !== 'active' && state === 'active') {
        clearNotifications();
      }
      previousState = state;
    });
    const stopTaps = device.os === 'ios' ? localNotifications.onTap(followLink) : undefined;
    return () => {
      stopAppState();
      stopTaps?.();
      clearNotifications.cancel();
    };
  }, []);
}

async function removeDeliveredSoon(): Promise<void> {
  try {
    if ((await localNotifications.countDelivered()) > 0) {
      setTimeout(removeDelivered, REMOVAL_DELAY);
    }
  } catch (error) {
    console.warn('The delivered notifications could not be read:', error);
  }
}

async function removeDelivered(): Promise<void> {
  try {
    await localNotifications.removeDelivered();
    console.log('All local messages cleared');
  } catch (error) {
    console.warn('The delivered notifications could not be removed:', error);
  }
}

function followLink({ab_uri: link}: NotificationData): void {
  if (typeof link === 'string' && link) {
    links.open(link).catch(error => console.warn('A notification led nowhere:', error));
  }
}

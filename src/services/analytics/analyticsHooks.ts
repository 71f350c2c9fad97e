import {useEffect, useEffectEvent} from 'react';
import {ButtonEventTypes} from '@/constants/analyticValues';
import {
  type ControlAnalyticsProps,
  sendButtonAnalyticEvent,
  sendModalAnalyticEvent,
} from './controlAnalytics';

interface ButtonAnalyticsOptions {
  analyticsProps?: ControlAnalyticsProps;
  isNotTranslated?: boolean;
}

/** For controls with a label. A composed label, which has no key, reports nothing. */
export const useButtonAnalytics = (
  key: unknown,
  type?: string | null,
  {analyticsProps, isNotTranslated}: ButtonAnalyticsOptions = {},
) => ({
  sendAnalytics: (): void => {
    if (typeof key === 'string') {
      sendButtonAnalyticEvent(
        key,
        type ?? ButtonEventTypes.primary,
        analyticsProps,
        isNotTranslated,
      );
    }
  },
});

/** Reports a dialog each time it appears or goes. */
export function useModalAnalytics(name: string, state: boolean | null): void {
  const report = useEffectEvent((isShown: boolean) => sendModalAnalyticEvent(name, isShown));
  useEffect(() => {
    if (state !== null) {
      report(state);
    }
  }, [state]);
}

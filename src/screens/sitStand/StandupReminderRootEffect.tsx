import {reaction} from 'mobx';
import {useEffect} from 'react';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {navigationRef} from '@/services/navigation/navigationRef';
import {getCurrentRouteName} from '@/services/navigation/navigationUtils';
import {useStore} from '@/stores/useStore';

/** Draws nothing. Opens the stand-up reminder above whatever page is open. */
export function StandupReminderRootEffect(): null {
  const {sitStandStore} = useStore();
  useEffect(
    () =>
      reaction(
        () => sitStandStore.reminder.visible,
        isVisible => {
          const page = getCurrentRouteName();
          if (isVisible && page && page !== 'StandupReminderModal') {
            void Analytics.sendEvent(AnalyticEvents.kindra_inactivity_alert_triggered);
            navigationRef.navigate('StandupReminderModal');
          }
        },
        {fireImmediately: true},
      ),
    [sitStandStore],
  );
  return null;
}

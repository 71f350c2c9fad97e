import {reaction} from 'mobx';
import {useEffect} from 'react';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {navigationRef} from '@/services/navigation/navigationRef';
import {getCurrentRouteName, hasRootRoute} from '@/services/navigation/navigationUtils';
import {useStore} from '@/stores/useStore';

const REMINDER = 'StandupReminderModal';

/** Draws nothing. Opens the stand-up reminder above whatever page is open. */
export function StandupReminderRootEffect(): null {
  const {sitStandStore, carePlanStore} = useStore();
  useEffect(
    () =>
      reaction(
        () => sitStandStore.reminder.visible,
        isVisible => {
          const page = getCurrentRouteName();
          if (isVisible && (carePlanStore.isWorkoutOpen || page === 'VexaAssessment')) {
            // Whoever exercises or is being filmed is not idle: their time begins anew.
            sitStandStore.acknowledgeStandupReminder();
            return;
          }
          // The sign-in pages don't have it.
          if (isVisible && hasRootRoute(REMINDER) && page !== REMINDER) {
            void Analytics.sendEvent(AnalyticEvents.kindra_inactivity_alert_triggered);
            navigationRef.navigate(REMINDER);
          }
        },
        {fireImmediately: true},
      ),
    [sitStandStore, carePlanStore],
  );
  return null;
}

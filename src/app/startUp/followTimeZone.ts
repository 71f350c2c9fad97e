import {reloadAppAsync} from 'expo';
import {appState} from '@/platform/appState';
import {timeZone} from '@/platform/timeZone';
import {unawaited} from '@/utils/unawaited';

/**
 * Loads the app anew when its user opens it in another time zone, also if the phone itself had loaded it in the
 * background. Phones keep the zone in which an app was loaded: until its next start its days would begin at the
 * midnight of the place that the user has left. Returns what ends it.
 */
export function followTimeZone(): () => void {
  const reloadAfterJourney = async () => {
    const {current, ofDates} = timeZone;
    if (current === ofDates) {
      return;
    }
    const now = new Date();
    const showTime = (zone: string) => now.toLocaleString('en', {timeZone: zone});
    // Neighbouring zones often have the same time.
    if (showTime(current) !== showTime(ofDates)) {
      await reloadAppAsync();
    }
  };
  const look = () => unawaited('Looking at the time zone', reloadAfterJourney());
  look();
  return appState.subscribe(state => state === 'active' && look());
}

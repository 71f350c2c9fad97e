import {reloadAppAsync} from 'expo';
import {appState} from '@/platform/appState';
import {phone} from '@/platform/phone';
import {unawaited} from '@/utils/unawaited';

/**
 * Loads the app anew when the user comes back to it in another time zone. Phones keep the zone in which an app
 * was loaded: until its next start its days would begin at the midnight of the place that the user has left.
 * Returns what ends it.
 */
export function followTimeZone(): () => void {
  const zone = phone.getTimeZone();
  const reloadAfterJourney = async () => {
    const now = new Date();
    const showTime = (timeZone: string) => now.toLocaleString('en', {timeZone});
    // Neighbours often share their time.
    if (showTime(phone.getTimeZone()) !== showTime(zone)) {
      await reloadAppAsync();
    }
  };
  return appState.subscribe(state => {
    if (state === 'active') {
      unawaited('Looking at the time zone', reloadAfterJourney());
    }
  });
}

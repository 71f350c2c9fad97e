import {useEffect, useState} from 'react';
import {appState} from '@/platform/appState';
import {keyValueStore} from '@/platform/keyValueStore';

/**
 * Whether the phone has been unlocked since it was switched on. Before that, an iPhone may start the app in the
 * background, but lets it read nothing that it has stored: everybody would seem to be signed out.
 */
export function useIsUnlocked(): boolean {
  const [isUnlocked, setIsUnlocked] = useState(appState.current === 'active');
  useEffect(() => {
    if (isUnlocked) {
      return undefined;
    }
    const unlock = () => setIsUnlocked(true);
    keyValueStore.getAllKeys().then(unlock, () => {});
    // Only an unlocked phone shows the app.
    return appState.subscribe(state => state === 'active' && unlock());
  }, [isUnlocked]);
  return isUnlocked;
}

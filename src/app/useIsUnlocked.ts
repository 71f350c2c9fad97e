import {useEffect, useState} from 'react';
import {type AppStateName, appState} from '@/platform/appState';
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
    // An app in front means an unlocked phone. It may have come to the front since the first drawing.
    const follow = (state: AppStateName) => state === 'active' && unlock();
    follow(appState.current);
    return appState.subscribe(follow);
  }, [isUnlocked]);
  return isUnlocked;
}

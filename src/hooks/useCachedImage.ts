import {Asset} from 'expo-asset';
import {useState} from 'react';
import {Image} from 'react-native';

// Public; the app itself doesn't use it.
/** A picture of the app's own, by its address. `cacheImage` has it at hand before it is drawn. */
export function useCachedImage(resource: number) {
  const [uri, setUri] = useState(() => Asset.fromModule(resource).uri);

  const cacheImage = async (): Promise<void> => {
    const address = Asset.fromModule(resource).uri;
    try {
      await Image.prefetch(address);
      setUri(address);
    } catch {
      // Without the cache it loads when it is drawn.
    }
  };

  return {uri, cacheImage};
}

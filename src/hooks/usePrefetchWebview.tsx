import {type ReactElement, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {WebView} from '@/platform/webView';

/** Loads a page unseen, so that it is at hand when the user gets to it. The owner draws the result. */
export function usePrefetchWebview(url: string): ReactElement | null {
  const [isLoaded, setIsLoaded] = useState(false);
  if (isLoaded) {
    return null;
  }
  return (
    <View
      accessibilityElementsHidden
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={styles.unseen}
    >
      <WebView onLoadEnd={() => setIsLoaded(true)} shouldOpen={() => true} title="" url={url} />
    </View>
  );
}

const styles = StyleSheet.create({
  unseen: {position: 'absolute', width: 0, height: 0, opacity: 0, overflow: 'hidden'},
});

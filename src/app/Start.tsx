import {useEffect, useState} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';
import {splashScreen} from '@/platform/splashScreen';
import {SplashPicture} from '@/screens/auth/SplashPicture';
import {lazyScreen} from '@/utils/lazyScreen';
import {StartBoundary} from './StartBoundary';
import {useIsOnlyRoot} from './useIsOnlyRoot';
import {useIsUnlocked} from './useIsUnlocked';

const App = lazyScreen(() => import('./App'), 'App');

/**
 * The root of the app. It draws the splash with as little code as possible and loads everything else behind
 * it. The app lies over the splash, which stays until the first page has covered it.
 */
export function Start() {
  const [isCovered, setIsCovered] = useState(false);
  const isUnlocked = useIsUnlocked();
  const isOnlyRoot = useIsOnlyRoot();
  return (
    <View style={styles.screen}>
      {/* First, so that a page's own style wins. */}
      <StatusBar barStyle="dark-content" />
      <StartBoundary>
        {/* Before the app, whose loading keeps phones busy: effects run in this order. */}
        {!isCovered && <SplashBeneath />}
        {isUnlocked && isOnlyRoot && <App onReady={() => setIsCovered(true)} />}
      </StartBoundary>
    </View>
  );
}

function SplashBeneath() {
  useEffect(() => splashScreen.hide(), []);
  return (
    <View style={StyleSheet.absoluteFill}>
      <SplashPicture />
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});

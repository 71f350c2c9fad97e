import {type ReactElement, Suspense, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DOUBLE_TAP_DURATION} from '@/constants/animationConstants';

/** Wraps a screen. It stays white while the screen's code loads. */
function Page({children}: {children: ReactElement}) {
  // A page ignores taps at first: the second tap of a double tap was meant for the page before.
  const [takesTaps, setTakesTaps] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setTakesTaps(true), DOUBLE_TAP_DURATION);
    return () => clearTimeout(timer);
  }, []);

  return (
    <View style={[styles.page, !takesTaps && styles.untouchable]}>
      <Suspense fallback={null}>{children}</Suspense>
    </View>
  );
}

/** The `screenLayout` of every navigator. */
export const screenLayout = ({children}: {children: ReactElement}) => <Page>{children}</Page>;

const styles = StyleSheet.create({
  page: {flex: 1},
  untouchable: {pointerEvents: 'none'},
});

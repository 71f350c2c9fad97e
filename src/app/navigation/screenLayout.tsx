import {type ReactElement, Suspense, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DOUBLE_TAP_DURATION} from '@/constants/animationConstants';

/** A screen, which stays white for the moment in which its code loads. */
function Page({children}: {children: ReactElement}) {
  // Not before it is clear that they are meant for this page.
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

/** Around each screen of a navigator. */
export const screenLayout = ({children}: {children: ReactElement}) => <Page>{children}</Page>;

const styles = StyleSheet.create({
  page: {flex: 1},
  untouchable: {pointerEvents: 'none'},
});

import {type ReactElement, Suspense, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';

/** ms; within it comes the second of two quick taps, which is meant for the page before. */
const TAP_PAUSE = 400;

/** A screen, which stays white for the moment in which its code loads. */
function Page({children}: {children: ReactElement}) {
  const [takesTaps, setTakesTaps] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setTakesTaps(true), TAP_PAUSE);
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

import {type ReactNode, useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DOUBLE_TAP_DURATION} from '@/constants/animationConstants';

/**
 * A page that ignores taps at first: the second tap of a double tap was meant for the page before. Pages that
 * follow each other in one place each need a key.
 */
export function FreshPage({children}: {children: ReactNode}) {
  const [takesTaps, setTakesTaps] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => setTakesTaps(true), DOUBLE_TAP_DURATION);
    return () => clearTimeout(timer);
  }, []);

  return <View style={[styles.page, !takesTaps && styles.untouchable]}>{children}</View>;
}

const styles = StyleSheet.create({
  page: {flex: 1},
  untouchable: {pointerEvents: 'none'},
});

import {type ReactNode, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DOUBLE_TAP_DURATION} from '@/constants/animationConstants';
import {useTimeout} from '@/hooks/useTimeout';

/**
 * A page that ignores taps at first: the second tap of a double tap was meant for the page before. Pages that
 * follow each other in one place each need a key.
 */
export function FreshPage({children}: {children: ReactNode}) {
  const [takesTaps, setTakesTaps] = useState(false);

  useTimeout(() => setTakesTaps(true), DOUBLE_TAP_DURATION);

  return <View style={[styles.page, !takesTaps && styles.untouchable]}>{children}</View>;
}

const styles = StyleSheet.create({
  page: {flex: 1},
  untouchable: {pointerEvents: 'none'},
});

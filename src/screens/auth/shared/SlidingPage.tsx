import {type ReactNode, useEffect, useRef, useState} from 'react';
import {Animated, StyleSheet, View} from 'react-native';
import {SCREEN_WIDTH} from '@/constants/appConstants';
import {PAGE_MARGIN} from './FormPage';

/** ms */
const SLIDE_DURATION = 250;

interface SlidingPageProps {
  /** The page's position in the row. */
  index: number;
  children: ReactNode;
}

/** The current page of a row. A new one slides in, from the right if it comes later in the row. */
export function SlidingPage({index, children}: SlidingPageProps) {
  const [offset] = useState(() => new Animated.Value(0));
  const previous = useRef(index);

  useEffect(() => {
    if (index === previous.current) {
      return undefined;
    }
    offset.setValue(index > previous.current ? SCREEN_WIDTH : -SCREEN_WIDTH);
    previous.current = index;
    const slide = Animated.timing(offset, {
      toValue: 0,
      duration: SLIDE_DURATION,
      useNativeDriver: true,
    });
    slide.start();
    return () => slide.stop();
  }, [index, offset]);

  return (
    <View style={styles.frame}>
      <Animated.View style={{transform: [{translateX: offset}]}}>{children}</Animated.View>
    </View>
  );
}

const styles = StyleSheet.create({
  // Lets a page slide in from the edge of the screen, not of the margin.
  frame: {marginHorizontal: -PAGE_MARGIN, paddingHorizontal: PAGE_MARGIN, overflow: 'hidden'},
});

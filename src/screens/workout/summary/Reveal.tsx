import {type ReactNode, useState} from 'react';
import {Animated, type LayoutChangeEvent, StyleSheet, View} from 'react-native';

interface RevealProps {
  isOpen: boolean;
  /** ms until it begins to grow. */
  delay?: number;
  children: ReactNode;
}

/** ms */
const DURATION = 300;

/** Makes room for what has just come up, and keeps it. */
export function Reveal({isOpen, delay = 0, children}: RevealProps) {
  const [height] = useState(() => new Animated.Value(0));
  const [isGrown, setIsGrown] = useState(false);

  const grow = ({nativeEvent}: LayoutChangeEvent) => {
    if (!isGrown) {
      const toValue = nativeEvent.layout.height;
      Animated.timing(height, {toValue, delay, duration: DURATION, useNativeDriver: false}).start(
        ({finished}) => finished && setIsGrown(true),
      );
    }
  };
  // Once it has grown, the content may change its height by itself.
  return isOpen ? (
    <Animated.View style={!isGrown && [styles.growing, {height}]}>
      <View onLayout={grow}>{children}</View>
    </Animated.View>
  ) : null;
}

const styles = StyleSheet.create({growing: {overflow: 'hidden'}});

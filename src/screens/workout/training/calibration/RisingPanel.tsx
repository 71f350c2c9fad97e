import {type ReactElement, type ReactNode, useState} from 'react';
import {Animated, ScrollView, StyleSheet} from 'react-native';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {useAnimation} from './useAnimation';

interface RisingPanelProps {
  isVisible: boolean;
  minHeight: number;
  /** Lies behind the content. */
  background: ReactElement;
  children: ReactNode;
}

/** A panel at the foot of the exercise, as high as its content. It scrolls where the page is lower. */
export function RisingPanel({isVisible, minHeight, background, children}: RisingPanelProps) {
  const paddingBottom = useBottomInset() + PADDING;
  const [height, setHeight] = useState(minHeight);
  const animatedStyle = useAnimation(isVisible, height);
  return (
    animatedStyle && (
      <Animated.View style={[styles.panel, animatedStyle]}>
        {background}
        <ScrollView
          bounces={false}
          contentContainerStyle={[styles.content, {minHeight, paddingBottom}]}
          onContentSizeChange={(_, contentHeight) => setHeight(contentHeight)}
        >
          {children}
        </ScrollView>
      </Animated.View>
    )
  );
}

const PADDING = 24;

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    right: 0,
    bottom: 0,
    left: 0,
    maxHeight: '100%',
    overflow: 'hidden',
  },
  content: {alignItems: 'center', justifyContent: 'center', padding: PADDING},
});

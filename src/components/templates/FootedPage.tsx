import {type ReactNode, useEffect, useRef} from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {SOFT_EDGE_HEIGHT, SoftEdge} from '@/components/common/SoftEdge';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {useIsFootFixed} from '@/hooks/useIsFootFixed';
import {colors} from '@/theme/colors';

interface FootedPageProps {
  children: ReactNode;
  /** The ways on. */
  foot?: ReactNode;
  /** Each begins at the top. */
  step?: number;
  contentStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

/** A page that shows one thing. The ways on stay in sight, and what is above them scrolls where it has to. */
export function FootedPage({children, foot, step, contentStyle, style}: FootedPageProps) {
  const paddingBottom = useBottomInset() + 16;
  const isFootFixed = useIsFootFixed();
  const scrollView = useRef<ScrollViewInstance>(null);
  // biome-ignore lint/correctness/useExhaustiveDependencies: the next step takes the place of this one
  useEffect(() => scrollView.current?.scrollTo({y: 0, animated: false}), [step]);
  const ways = !!foot && (
    <View style={[styles.foot, !isFootFixed && styles.scrollingFoot]}>{foot}</View>
  );
  return (
    <View style={[styles.page, {paddingBottom}, style]}>
      <ScrollView
        ref={scrollView}
        alwaysBounceVertical={false}
        contentContainerStyle={[styles.content, isFootFixed && ways && styles.aboveFoot]}
        // Android hides it otherwise until the page is moved.
        persistentScrollbar
        style={styles.scroll}
      >
        <View style={[styles.content, contentStyle]}>{children}</View>
        {!isFootFixed && ways}
      </ScrollView>
      {isFootFixed && ways && (
        <>
          <SoftEdge />
          {ways}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  scroll: {flex: 1},
  content: {flexGrow: 1, overflow: 'hidden'},
  foot: {gap: 8, paddingHorizontal: 24},
  scrollingFoot: {paddingTop: 16},
  aboveFoot: {paddingBottom: SOFT_EDGE_HEIGHT},
});

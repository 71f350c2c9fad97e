import type {ReactNode} from 'react';
import {ScrollView, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {useIsFootFixed} from '@/hooks/useIsFootFixed';
import {colors} from '@/theme/colors';
import {withOpacity} from '@/utils/withOpacity';

interface FootedPageProps {
  children: ReactNode;
  /** The ways on. */
  foot?: ReactNode;
  contentStyle?: StyleProp<ViewStyle>;
  style?: StyleProp<ViewStyle>;
}

const FADE_HEIGHT = 16;

/** A page that shows one thing. The ways on stay in sight, and what is above them scrolls where it has to. */
export function FootedPage({children, foot, contentStyle, style}: FootedPageProps) {
  const paddingBottom = useBottomInset() + 16;
  const isFootFixed = useIsFootFixed();
  const ways = !!foot && (
    <View style={styles.foot}>
      {isFootFixed && <View pointerEvents="none" style={styles.fade} />}
      {foot}
    </View>
  );
  return (
    <View style={[styles.page, {paddingBottom}, style]}>
      <ScrollView
        alwaysBounceVertical={false}
        contentContainerStyle={styles.content}
        // Android hides it otherwise until the page is moved.
        persistentScrollbar
        style={styles.scroll}
      >
        <View style={[styles.content, contentStyle]}>{children}</View>
        {!isFootFixed && ways}
      </ScrollView>
      {isFootFixed && ways}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  scroll: {flex: 1},
  content: {flexGrow: 1, overflow: 'hidden'},
  foot: {gap: 8, paddingTop: 16, paddingHorizontal: 24},
  // What scrolls ends softly above the ways on.
  fade: {
    position: 'absolute',
    top: -FADE_HEIGHT,
    right: 0,
    left: 0,
    height: FADE_HEIGHT,
    backgroundImage: `linear-gradient(${withOpacity(colors.white, 0)}, ${colors.white})`,
  },
});

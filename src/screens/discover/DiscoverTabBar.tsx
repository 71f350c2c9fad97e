import {useRef} from 'react';
import {
  ScrollView,
  type ScrollViewInstance,
  StyleSheet,
  TouchableOpacity,
  View,
} from 'react-native';
import {Text} from '@/components/common/Text';
import type {DiscoverCategory} from '@/services/content/discover';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface DiscoverTabBarProps {
  tabs: readonly DiscoverCategory[];
  /** The id of a category. */
  currentTab: string;
  setCurrentTab: (id: string) => void;
}

/** Points. Longer names make wider tabs. */
const TAB_WIDTH = 120;

export function DiscoverTabBar({tabs, currentTab, setCurrentTab}: DiscoverTabBarProps) {
  const strip = useRef<ScrollViewInstance>(null);
  return (
    <ScrollView
      accessibilityRole="tablist"
      contentContainerStyle={styles.tabs}
      horizontal
      ref={strip}
      showsHorizontalScrollIndicator={false}
      style={styles.strip}
    >
      {tabs.map(({id, name}, index) => {
        const isCurrent = id === currentTab;
        return (
          <TouchableOpacity
            accessibilityRole="tab"
            aria-selected={isCurrent}
            key={id}
            onPress={() => {
              setCurrentTab(id);
              strip.current?.scrollTo({x: index * TAB_WIDTH, animated: true});
            }}
            style={styles.tab}
          >
            <Text isNotTranslated style={isCurrent ? styles.currentName : styles.name}>
              {name}
            </Text>
            <View style={[styles.bar, isCurrent && styles.currentBar]} />
          </TouchableOpacity>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  strip: {flexGrow: 0, marginBottom: 24},
  tabs: {paddingHorizontal: 24},
  tab: {minWidth: TAB_WIDTH, alignItems: 'center', gap: 8, paddingTop: 8},
  name: {...typography.body_medium.DarkGreyMedium, paddingHorizontal: 12},
  currentName: {...typography.body_medium.SecondarySemiBold, paddingHorizontal: 12},
  bar: {alignSelf: 'stretch', height: 5, backgroundColor: colors.grey_shade2},
  currentBar: {borderRadius: 2.5, backgroundColor: colors.secondary},
});

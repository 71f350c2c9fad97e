import {ScrollView, StyleSheet} from 'react-native';
import {Pressable} from '@/components/atoms/Pressable';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {icons} from '@/components/icons/icons';
import type {SupportArticle} from '@/services/remoteConfig/remoteConfigDefaults';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

type Article = NonNullable<SupportArticle['submenu']>[number];

interface SupportSubmenuProps {
  title: string;
  submenu: readonly Article[];
  onItemPress: (article: Article) => void;
}

/** The help articles of one group. */
export function SupportSubmenu({title, submenu, onItemPress}: SupportSubmenuProps) {
  const bottom = useBottomInset();
  return (
    <ScrollView contentContainerStyle={{paddingBottom: bottom + 24}} style={styles.screen}>
      <Text accessibilityRole="header" isNotTranslated style={typography.title.DarkSemiBold}>
        {title}
      </Text>
      <Text options={{count: submenu.length}} style={styles.count}>
        supportTab.common.articleCount
      </Text>
      {submenu.map(article => (
        <Pressable
          componentName={article.title}
          key={article.url}
          onPress={() => onItemPress(article)}
          style={styles.row}
        >
          <Text isNotTranslated style={styles.title}>
            {article.title}
          </Text>
          <SvgView svg={<icons.RightArrowIcon />} />
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, paddingHorizontal: 24, backgroundColor: colors.white},
  count: {...typography.body_small.DarkGreyRegular, marginBottom: 16},
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 56,
    paddingVertical: 12,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: colors.light_grey2,
  },
  title: {...typography.body_large.DarkMedium, flex: 1},
});

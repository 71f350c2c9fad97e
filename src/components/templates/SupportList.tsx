import {ScrollView, StyleSheet, TouchableOpacity, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {SvgUri} from 'react-native-svg';
import {SvgView} from '@/components/atoms/SvgView';
import {Card} from '@/components/common/Card';
import {Text} from '@/components/common/Text';
import {TextField} from '@/components/fields/TextField';
import {icons} from '@/components/icons/icons';
import type {
  ContactSupportDetails,
  SupportArticle,
} from '@/services/remoteConfig/remoteConfigDefaults';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface SupportListProps {
  articles: readonly SupportArticle[];
  onItemPress: (article: SupportArticle) => void;
  searchValue: string;
  handleOnSearch: (text: string) => void;
  contactDetails: Pick<ContactSupportDetails, 'title' | 'number_display' | 'time'>;
  onCallTap: () => void;
}

/** Groups of help articles, a search among them, and whom to call when they don't help. */
export function SupportList({
  articles,
  onItemPress,
  searchValue,
  handleOnSearch,
  contactDetails,
  onCallTap,
}: SupportListProps) {
  const {top, bottom} = useSafeAreaInsets();
  return (
    <ScrollView
      contentContainerStyle={[styles.page, {paddingTop: top + 24, paddingBottom: bottom + 24}]}
      keyboardShouldPersistTaps="handled"
      style={styles.screen}
    >
      <Text accessibilityRole="header" style={styles.title}>
        supportTab.listScreen.title
      </Text>
      <TextField
        containerStyle={styles.search}
        leading="SearchIcon"
        onChangeText={handleOnSearch}
        placeholder="supportTab.listScreen.searchPlaceholder"
        value={searchValue}
      />
      {articles.map(article => (
        <Card key={article.title}>
          <TouchableOpacity
            accessibilityRole="button"
            onPress={() => onItemPress(article)}
            style={styles.article}
          >
            <SvgUri
              fallback={<icons.IconHelp height={20} width={20} />}
              height={20}
              uri={article.icon}
              width={20}
            />
            <View style={styles.texts}>
              <Text isNotTranslated style={typography.body_large.DarkSemiBold}>
                {article.title}
              </Text>
              <Text
                options={{count: article.submenu?.length ?? 0}}
                style={typography.body_small.DarkGreyRegular}
              >
                supportTab.common.articleCount
              </Text>
            </View>
            <SvgView svg={<icons.RightArrowIcon />} />
          </TouchableOpacity>
        </Card>
      ))}
      <View style={styles.contact}>
        <Text style={typography.body_large.DarkSemiBold}>supportTab.listScreen.unableToFind</Text>
        <Text isNotTranslated style={typography.body_medium.DarkGreyRegular}>
          {contactDetails.title}
        </Text>
        <TouchableOpacity accessibilityRole="link" onPress={onCallTap} style={styles.call}>
          <SvgView svg={<icons.CallIcon />} />
          <View style={styles.texts}>
            <Text isNotTranslated style={styles.number}>
              {contactDetails.number_display}
            </Text>
            <Text isNotTranslated style={typography.body_small.DarkGreyRegular}>
              {contactDetails.time}
            </Text>
          </View>
        </TouchableOpacity>
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  page: {gap: 16},
  title: {...typography.title.DarkSemiBold, marginHorizontal: 24},
  search: {marginHorizontal: 24},
  article: {flexDirection: 'row', alignItems: 'center', gap: 16, minHeight: 72, padding: 16},
  texts: {flex: 1},
  contact: {gap: 4, marginTop: 16, marginHorizontal: 24},
  call: {flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 56},
  number: {...typography.body_large.DarkMedium, textDecorationLine: 'underline'},
});

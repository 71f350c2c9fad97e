import {StyleSheet, View} from 'react-native';
import {LinkText} from '@/components/atoms/LinkText';
import {Text} from '@/components/common/Text';
import {openOrTell} from '@/components/dialogs/alerts/openOrTell';
import type {EducationItemRecord} from '@/database/playlistSchemas';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {extractUrls} from '@/utils/extractUrls';

/** What ends a sentence after an address, and is no part of it. */
const SENTENCE_END = /[.:?)]+$/;

/** One section of an article. Web addresses in its text can be opened. */
export function ArticleTextItem({listItem: {subTitle, text}}: {listItem: EducationItemRecord}) {
  const urls = extractUrls(text ?? '').map(url => url.replace(SENTENCE_END, ''));
  // The longest first: a shorter one can be the beginning of another.
  urls.sort((a, b) => b.length - a.length);
  const links = Object.fromEntries(urls.map(url => [url, url]));
  return (
    <View style={styles.section}>
      {!!subTitle && (
        <Text accessibilityRole="header" isNotTranslated style={styles.subTitle}>
          {subTitle}
        </Text>
      )}
      <LinkText
        isNotTranslated
        onPress={Object.keys(links).length > 0 ? url => url && void openOrTell(url) : undefined}
        options={links}
        optionStyles={styles.link}
        style={styles.text}
        triggerAnalytics={false}
      >
        {text}
      </LinkText>
    </View>
  );
}

const styles = StyleSheet.create({
  section: {paddingHorizontal: 23},
  subTitle: {...typography.title.OrangeSemiBold, marginBottom: 8},
  text: {...typography.body_large.DarkRegular, marginBottom: 56},
  link: {color: colors.blue_corp, textDecorationLine: 'underline'},
});

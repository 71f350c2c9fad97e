import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {EducationItemRecord} from '@/database/playlistSchemas';
import {typography} from '@/theme/typography';

/** One section of an article. */
export const ArticleTextItem = ({listItem: {subTitle, text}}: {listItem: EducationItemRecord}) => (
  <View style={styles.section}>
    {!!subTitle && (
      <Text accessibilityRole="header" isNotTranslated style={styles.subTitle}>
        {subTitle}
      </Text>
    )}
    <Text isNotTranslated style={styles.text}>
      {text}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  section: {paddingHorizontal: 23},
  subTitle: {...typography.title.OrangeSemiBold, marginBottom: 8},
  text: {...typography.body_large.DarkRegular, marginBottom: 56},
});

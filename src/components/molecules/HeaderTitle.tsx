import {type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {Text} from '@/components/common/Text';
import type {KeyOrText} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

interface HeaderTitleProps {
  /** A catalogue key, or a text when `isTitleTranslated` is set. */
  title?: string;
  isTitleTranslated?: boolean;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

export const HeaderTitle = ({
  title,
  isTitleTranslated = false,
  style,
  testID,
}: HeaderTitleProps & KeyOrText<'title', 'isTitleTranslated'>) => (
  <Text
    accessibilityRole="header"
    isNotTranslated={isTitleTranslated}
    // A header can't become higher. Those of the systems keep their text size, too.
    maxFontSizeMultiplier={1}
    numberOfLines={2}
    style={[typography.title.OrangeSemiBold, styles.title, style]}
    testID={testID}
  >
    {title}
  </Text>
);

const styles = StyleSheet.create({
  title: {paddingHorizontal: 8, textAlign: 'center'},
});

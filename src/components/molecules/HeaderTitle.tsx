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

/** Nothing without a title: screen readers would stop at an empty heading. */
export const HeaderTitle = ({
  title,
  isTitleTranslated = false,
  style,
  testID,
}: HeaderTitleProps & KeyOrText<'title', 'isTitleTranslated'>) =>
  title ? (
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
  ) : null;

const styles = StyleSheet.create({
  title: {paddingHorizontal: 8, textAlign: 'center'},
});

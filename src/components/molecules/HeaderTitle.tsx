import type {StyleProp, TextStyle} from 'react-native';
import {Text} from '@/components/common/Text';
import type {KeyOrText} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

interface HeaderTitleProps {
  /** A catalogue key, or a text when `isTitleTranslated` is set. */
  title?: string;
  isTitleTranslated?: boolean;
  style?: StyleProp<TextStyle>;
}

export const HeaderTitle = ({
  title,
  isTitleTranslated = false,
  style,
}: HeaderTitleProps & KeyOrText<'title', 'isTitleTranslated'>) => (
  <Text
    accessibilityRole="header"
    isNotTranslated={isTitleTranslated}
    style={[typography.title.OrangeSemiBold, style]}
  >
    {title}
  </Text>
);

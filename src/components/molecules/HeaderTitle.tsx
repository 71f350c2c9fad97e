import type {StyleProp, TextStyle} from 'react-native';
import {Text} from '@/components/common/Text';
import {typography} from '@/theme/typography';

interface HeaderTitleProps {
  /** A catalogue key, or a text when `isTitleTranslated` is set. */
  title?: string;
  isTitleTranslated?: boolean;
  style?: StyleProp<TextStyle>;
}

export const HeaderTitle = ({title, isTitleTranslated = false, style}: HeaderTitleProps) => (
  <Text
    accessibilityRole="header"
    isNotTranslated={isTitleTranslated}
    style={[typography.title.OrangeSemiBold, style]}
  >
    {title}
  </Text>
);

import {StyleSheet, TouchableOpacity} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {SVG} from '@/components/icons/SVG';
import {exists} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

export interface ContactUsCardActionProps {
  /** A catalogue key or a text. */
  title: string;
  onPress: () => void;
  testIdActionTitle: string;
  testIdArrowIcon: string;
}

export const ContactUsCardAction = ({
  title,
  onPress,
  testIdActionTitle,
  testIdArrowIcon,
}: ContactUsCardActionProps) => (
  <TouchableOpacity accessibilityRole="link" onPress={onPress} style={styles.row}>
    <Text isNotTranslated={!exists(title)} style={styles.title} testID={testIdActionTitle}>
      {title}
    </Text>
    <SvgView svg={<SVG.IconVectorRight />} testID={testIdArrowIcon} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48},
  title: {...typography.body_large.BlueSemiBold, flexShrink: 1},
});

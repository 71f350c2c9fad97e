import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {ContactUsCardAction, type ContactUsCardActionProps} from './ContactUsCardAction';

interface ContactUsCardProps {
  icon: Drawing;
  title: TextKey;
  description: TextKey;
  actionRows: readonly ContactUsCardActionProps[];
  testIdIcon: string;
  testIdTitle: string;
  testIdDescription: string;
}

/** One way to reach us. */
export const ContactUsCard = ({
  icon: Icon,
  title,
  description,
  actionRows,
  testIdIcon,
  testIdTitle,
  testIdDescription,
}: ContactUsCardProps) => (
  <View style={styles.card}>
    <SvgView svg={<Icon height={24} width={24} />} testID={testIdIcon} />
    <View style={styles.column}>
      <Text
        accessibilityRole="header"
        style={typography.body_large.DarkSemiBold}
        testID={testIdTitle}
      >
        {title}
      </Text>
      {actionRows.map(row => (
        <ContactUsCardAction {...row} key={row.title} />
      ))}
      <Text style={typography.body_medium.DarkGreyRegular} testID={testIdDescription}>
        {description}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  card: {flexDirection: 'row', gap: 16, paddingVertical: 24, paddingHorizontal: 24},
  column: {flex: 1},
});

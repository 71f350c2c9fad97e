import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

export const EducationBytesLabel = () => (
  <View style={styles.pill}>
    <icons.EducationOwl />
    <Text style={styles.text}>education_bytes</Text>
  </View>
);

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    paddingVertical: 4,
    paddingHorizontal: 8,
    borderRadius: 100,
    backgroundColor: colors.transparent_twenty_percent,
  },
  text: {...typography.caption.WhiteMedium, flexShrink: 1},
});

import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {icons} from '@/components/icons/icons';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

/** What to look at before another try. */
export const Checks = () => (
  <View style={styles.checks}>
    <Check Icon={icons.IconMobile} text="updating_tavo_failed_device_description" />
    <Check Icon={icons.IconBluetooth} text="updating_tavo_failed_bt_description" />
  </View>
);

const Check = ({Icon, text}: {Icon: Drawing; text: TextKey}) => (
  <View style={styles.check}>
    <Icon />
    <Text style={styles.text}>{text}</Text>
  </View>
);

const styles = StyleSheet.create({
  checks: {gap: 12, alignSelf: 'center', marginTop: 20, paddingHorizontal: 24},
  // Without its own limit, a row in a centred box keeps the width of its words, beyond the page's edge.
  check: {flexDirection: 'row', alignItems: 'center', gap: 16, maxWidth: '100%'},
  text: {...typography.body_medium.DarkMedium, flexShrink: 1},
});

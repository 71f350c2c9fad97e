import {StyleSheet} from 'react-native';
import {Pressable} from '@/components/atoms/Pressable';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {icons} from '@/components/icons/icons';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface SettingsRowProps {
  icon: Drawing;
  title: TextKey;
  onPress: () => void;
}

/** A row of the menu that opens a page. */
export const SettingsRow = ({icon: Icon, title, onPress}: SettingsRowProps) => (
  <Pressable onPress={onPress} style={styles.row}>
    <SvgView style={styles.icon} svg={<Icon height={24} width={24} />} />
    <Text style={styles.title}>{title}</Text>
    <SvgView svg={<icons.IconChevronRight />} />
  </Pressable>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 16,
    minHeight: 64,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: colors.light_grey2,
  },
  icon: {width: 32, alignItems: 'center'},
  title: {...typography.body_large.DarkMedium, flex: 1},
});

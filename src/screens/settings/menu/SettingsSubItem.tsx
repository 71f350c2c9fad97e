import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {testId} from '@/utils/testId';
import type {SettingsSubItemEntry} from './settingsItems';

interface SettingsSubItemProps {
  item: SettingsSubItemEntry;
  onPress: () => void;
}

export function SettingsSubItem({item, onPress}: SettingsSubItemProps) {
  const {t} = useTranslation();
  const {icon: Icon, innerButtonTitle, innerButtonIcon: InnerIcon, subtitle} = item;
  const content = (
    <>
      {Icon && <SvgView svg={<Icon height={24} width={24} />} testID={item.settingsSubItemIcon} />}
      <View style={styles.texts}>
        <Text style={typography.body_medium.DarkMedium} testID={item.settingsSubItemTitle}>
          {item.title}
        </Text>
        {subtitle && (
          <Text
            isNotTranslated
            style={typography.body_medium.BlueSemiBold}
            testID={item.settingsSubItemTitle}
          >
            {` - ${t(subtitle)}`}
          </Text>
        )}
      </View>
    </>
  );

  if (!innerButtonTitle) {
    return (
      <TouchableOpacity
        {...testId(item.settingsSubItemButton)}
        accessibilityRole="button"
        onPress={onPress}
        style={styles.row}
      >
        {content}
      </TouchableOpacity>
    );
  }
  return (
    <View style={styles.notice}>
      <View style={styles.noticeText}>{content}</View>
      <TouchableOpacity
        {...testId(item.settingsSubItemInnerButton)}
        accessibilityRole="button"
        onPress={onPress}
        style={styles.innerButton}
      >
        {InnerIcon && (
          <SvgView svg={<InnerIcon color={colors.iconColor} height={20} width={20} />} />
        )}
        <Text style={styles.innerTitle} testID={item.settingsSubItemInnerTitle}>
          {innerButtonTitle}
        </Text>
      </TouchableOpacity>
    </View>
  );
}

/** Under the titles of the rows. */
const INDENT = 72;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 48,
    paddingVertical: 8,
    paddingLeft: INDENT,
    paddingRight: 24,
  },
  texts: {flexDirection: 'row', flexWrap: 'wrap', flexShrink: 1},
  notice: {gap: 12, paddingTop: 8, paddingBottom: 16, paddingLeft: INDENT, paddingRight: 24},
  noticeText: {flexDirection: 'row', alignItems: 'center', gap: 12},
  innerButton: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    minHeight: 44,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.blue_corp,
    borderRadius: 12,
    backgroundColor: colors.white,
  },
  innerTitle: {...typography.body_medium.BlueSemiBold, flexShrink: 1},
});

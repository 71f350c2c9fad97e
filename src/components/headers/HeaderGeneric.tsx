import {StyleSheet, View} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Text} from '@/components/common/Text';
import type {KeyOrText} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface HeaderGenericProps {
  /** A catalogue key, or a text when `isTitleTranslated` is set. */
  title?: string;
  isTitleTranslated?: boolean;
  /** Shows the back button. */
  leftButton?: boolean;
  onPressLeftButton?: () => void;
}

export const HeaderGeneric = ({
  title,
  isTitleTranslated = false,
  leftButton = false,
  onPressLeftButton,
}: HeaderGenericProps & KeyOrText<'title', 'isTitleTranslated'>) => (
  <View style={styles.row}>
    <View style={styles.side}>
      {leftButton && (
        <IconButton
          mode={IconButtonModes.back_4}
          onPress={() => onPressLeftButton?.()}
          style={styles.back}
        />
      )}
    </View>
    <Text accessibilityRole="header" isNotTranslated={isTitleTranslated} style={styles.title}>
      {title}
    </Text>
    <View style={styles.side} />
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingVertical: 12,
    backgroundColor: colors.white,
  },
  side: {flex: 2, alignItems: 'center'},
  back: {borderRadius: 8, backgroundColor: colors.light_grey2},
  title: {...typography.body_large.DarkMedium, flex: 6, textAlign: 'center'},
});

import type {ReactNode} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {icons} from '@/components/icons/icons';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';

interface StatsCardHeaderProps {
  title: TextKey;
  /** Explains the card. */
  onPress: () => void;
  /** Follows the title. */
  inlineComponent?: ReactNode;
  /** The card is half as wide as the others. */
  isNarrow?: boolean;
}

export function StatsCardHeader({
  title,
  onPress,
  inlineComponent,
  isNarrow = false,
}: StatsCardHeaderProps) {
  const {t} = useTranslation();
  const infoLabel = useControlName('info');
  const sizeLimit = isNarrow
    ? NARROW_TITLE_SIZE_LIMIT
    : inlineComponent !== undefined
      ? COLUMN_LABEL_SIZE_LIMIT
      : undefined;
  return (
    <View style={[styles.header, inlineComponent !== undefined && styles.centred]}>
      <View style={styles.title}>
        <Text
          accessibilityRole="header"
          maxFontSizeMultiplier={sizeLimit}
          style={[styles.titleText, isNarrow && styles.narrowTitle]}
        >
          {title}
        </Text>
        {inlineComponent}
      </View>
      <TouchableOpacity
        accessibilityLabel={`${infoLabel}: ${t(title)}`}
        accessibilityRole="button"
        hitSlop={16}
        onPress={onPress}
        style={styles.info}
      >
        <icons.IconStatsInfo />
      </TouchableOpacity>
    </View>
  );
}

/** The longest word, a Spanish one, fits beside the button. */
const NARROW_TITLE_SIZE_LIMIT = Math.max(calcWidth(1.15), 1);

const styles = StyleSheet.create({
  header: {flexDirection: 'row', gap: 8},
  centred: {alignItems: 'center'},
  title: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  titleText: {...typography.body_large.DarkSemiBold, flexShrink: 1},
  narrowTitle: {
    fontSize: Math.min(calcWidth(15), typography.body_large.DarkSemiBold.fontSize),
    lineHeight: 20,
  },
  info: {height: 24, justifyContent: 'center'},
});

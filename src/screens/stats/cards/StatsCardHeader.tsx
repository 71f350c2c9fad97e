import type {ReactNode} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {icons} from '@/components/icons/icons';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';

interface StatsCardHeaderProps {
  title: TextKey;
  /** Explains the card. */
  onPress: () => void;
  /** Follows the title. */
  inlineComponent?: ReactNode;
  /** The card has little room for larger letters. */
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
  return (
    <View style={[styles.header, inlineComponent !== undefined && styles.centred]}>
      <View style={styles.title}>
        <Text
          accessibilityRole="header"
          maxFontSizeMultiplier={isNarrow ? COLUMN_LABEL_SIZE_LIMIT : undefined}
          style={styles.titleText}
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

const styles = StyleSheet.create({
  header: {flexDirection: 'row', gap: 8},
  centred: {alignItems: 'center'},
  title: {flex: 1, flexDirection: 'row', alignItems: 'center', gap: 8},
  titleText: {...typography.body_large.DarkSemiBold, flexShrink: 1},
  info: {height: 24, justifyContent: 'center'},
});

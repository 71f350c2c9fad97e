/*
 * Draws one short figure, with a drawing before it if one is given. The label is a text key, and
 * the value is filled into its translation.
 */
import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

export interface Focus {
  /** Has a place for the value. */
  label: TextKey;
  /**
   * Shown without rounding, so the caller must round it; 0 is passed on like other numbers.
   */
  value: number;
}

interface FocusItemProps {
  item: Focus;
  /**
   * A component, not an element. When it is missing, no space is kept for it.
   */
  icon?: Drawing;
  /**
   * Ends the label's test ID; the icon's ID has no index.
   */
  index: number;
}

/** One of the figures that sum a playlist up, such as its length. */
export const FocusItem = memo(function FocusItem({
  item: {label, value},
  icon: Icon,
  index,
}: FocusItemProps) {
  return (
    <View style={styles.item}>
      {Icon && <SvgView svg={<Icon />} testID={automationIDs.playlistClockIcon} />}
      <Text
        options={{value}}
        style={styles.label}
        testID={`${automationIDs.playlistFocusElementLabel}_${index}`}
      >
        {label}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  item: {flexDirection: 'row', alignItems: 'center', gap: 6},
  label: {...typography.body_small.DarkGreyMedium, flexShrink: 1},
});

import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface PickerFieldProps {
  /** A catalogue key. */
  label?: TextKey;
  /** Shown as it is. */
  value: string;
  /** The value is hidden in session recordings. */
  isPII?: boolean;
  hasChevron?: boolean;
  disabled?: boolean;
  /** The choice is up. */
  isOpen: boolean;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
  /** Control identifiers of the field and its parts. */
  ids: {field?: string; label: string; value: string; chevron: string};
}

/** A field that shows the current choice. A tap opens the list or picker of its owner. */
export const PickerField = ({
  label,
  value,
  isPII,
  hasChevron = true,
  disabled,
  isOpen,
  onPress,
  style,
  ids,
}: PickerFieldProps) => (
  <TouchableOpacity
    accessibilityRole="button"
    activeOpacity={1}
    aria-expanded={isOpen}
    disabled={disabled}
    onPress={onPress}
    style={[styles.field, style]}
    testID={ids.field}
  >
    <View style={styles.column}>
      {label && (
        <Text style={typography.caption.GreyMedium} testID={ids.label}>
          {label}
        </Text>
      )}
      <Text
        ellipsizeMode="tail"
        isNotTranslated
        isPII={isPII}
        numberOfLines={1}
        style={typography.body_large.DarkRegular}
        testID={ids.value}
      >
        {value}
      </Text>
    </View>
    {hasChevron && (
      <SvgView style={styles.chevron} svg={<icons.IconChevronDown />} testID={ids.chevron} />
    )}
  </TouchableOpacity>
);

/** For fields that stand in a frame of their own. */
export const framed: ViewStyle = {
  paddingLeft: 16,
  paddingVertical: 8,
  borderWidth: 1,
  borderColor: colors.grey,
  borderRadius: 8,
};

const styles = StyleSheet.create({
  field: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  column: {width: '85%', flexShrink: 1},
  chevron: {margin: 8},
});

import {Pressable, StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {IS_KINDRA} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';

export const ROW_HEIGHT = 68;

interface ListRowProps {
  label: string;
  isSelected: boolean;
  onPress: () => void;
}

export function ListRow({label, isSelected, onPress}: ListRowProps) {
  return (
    <Pressable
      accessibilityLabel={label}
      accessibilityRole="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={styles.row}
    >
      <Text
        isNotTranslated
        // All rows have the same height, so that long lists know where to begin.
        maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
        numberOfLines={2}
        style={[styles.label, isSelected && styles.selectedLabel]}
        testID={`${automationIDs.listItem}:_${label}`}
      >
        {label}
      </Text>
      {isSelected && (
        <SvgView
          svg={<icons.IconCheck stroke={IS_KINDRA ? colors.black : colors.primary} />}
          testID={`${automationIDs.listItemIcon}:_${label}`}
        />
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    height: ROW_HEIGHT,
    paddingHorizontal: 24,
  },
  label: {...typography.body_medium.GreyMedium, flex: 1},
  selectedLabel: typography.body_large.DarkSemiBold,
});

import {StyleSheet, TouchableOpacity} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {testId} from '@/utils/testId';

interface DatePickerArrowProps {
  /** The direction is one of these two. */
  left?: boolean;
  right?: boolean;
  onPress: () => void;
  disabled: boolean;
  isShow?: boolean;
  isPostureScreen: boolean;
}

/** Leads to the week before or after. Where it isn't drawn, it keeps its place. */
export function DatePickerArrow({
  left = false,
  right = false,
  onPress,
  disabled,
  isShow = true,
  isPostureScreen,
}: DatePickerArrowProps) {
  const {t} = useTranslation();
  const isDrawn = isShow && !isPostureScreen;
  return (
    <TouchableOpacity
      accessibilityLabel={t(left ? 'previous_week' : 'next_week')}
      accessibilityRole="button"
      aria-hidden={!isDrawn}
      {...testId(`stats_${left ? 'left' : 'right'}_${automationIDs.statsDatepickerArrow}`)}
      disabled={disabled || !isDrawn}
      hitSlop={{top: 8, bottom: 8}}
      onPress={onPress}
      style={styles.arrow}
    >
      {isDrawn && (
        // The grey chevron points to the right, the other one to the left.
        <SvgView
          style={(disabled ? left : right) ? styles.turned : styles.chevron}
          svg={
            disabled ? (
              <icons.IconChevronSmallDisabled />
            ) : (
              <icons.IconChevronSmall color={colors.chevronSmallColor} />
            )
          }
        />
      )}
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  arrow: {width: 30, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center'},
  chevron: {transform: [{scale: 1.5}]},
  turned: {transform: [{scale: 1.5}, {rotate: '180deg'}]},
});

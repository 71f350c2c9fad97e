import {useState} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {MAX_DATE} from '@/constants/userConstants';
import {useTranslation} from '@/i18n/useTranslation';
import {datePicker} from '@/platform/datePicker';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {DatePickerSheet} from './DatePickerSheet';

interface DatePickerProps {
  /** A catalogue key. */
  label?: string;
  /** The date as the field shows it. */
  chosenLabel: string;
  /** The date that the picker starts at. */
  value: Date;
  maxDate?: Date;
  setDate: (date: Date) => void;
}

/** A field that shows a date and opens the phone's date picker. */
export function DatePicker({
  label,
  chosenLabel,
  value,
  maxDate = MAX_DATE,
  setDate,
}: DatePickerProps) {
  const [isOpen, setIsOpen] = useState(false);
  const {language} = useTranslation();
  const picker = {
    value,
    latest: maxDate,
    language,
    onPick: (date: Date) => {
      setDate(date);
      setIsOpen(false);
    },
    onDismiss: () => setIsOpen(false),
  };

  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        activeOpacity={1}
        onPress={() => setIsOpen(true)}
        style={styles.field}
        testID={automationIDs.datePickerButton}
      >
        <View style={styles.column}>
          {label && (
            <Text style={styles.label} testID={automationIDs.datePickerTitle}>
              {label}
            </Text>
          )}
          <Text
            ellipsizeMode="tail"
            isNotTranslated
            numberOfLines={1}
            style={styles.value}
            testID={automationIDs.datePickerValue}
          >
            {chosenLabel}
          </Text>
        </View>
        <SvgView
          style={styles.chevron}
          svg={<icons.IconChevronDown />}
          testID={automationIDs.datePickerArrowIcon}
        />
      </TouchableOpacity>
      {datePicker.isDialog ? (
        isOpen && <datePicker.SystemDatePicker {...picker} />
      ) : (
        <DatePickerSheet {...picker} isVisible={isOpen} label={label} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    paddingLeft: 16,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: colors.grey,
    borderRadius: 8,
  },
  column: {width: '85%'},
  label: typography.caption.GreyMedium,
  value: typography.body_large.DarkRegular,
  chevron: {margin: 8},
});

import {useState} from 'react';
import {automationIDs} from '@/constants/automationIDs';
import {MAX_DATE} from '@/constants/userConstants';
import type {TextKey} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {datePicker} from '@/platform/datePicker';
import {DatePickerSheet} from './DatePickerSheet';
import {framed, PickerField} from './PickerField';

const ids = {
  field: automationIDs.datePickerButton,
  label: automationIDs.datePickerTitle,
  value: automationIDs.datePickerValue,
  chevron: automationIDs.datePickerArrowIcon,
};

interface DatePickerProps {
  /** A catalogue key. */
  label?: TextKey;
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
      <PickerField
        ids={ids}
        isOpen={isOpen}
        isPII
        label={label}
        onPress={() => setIsOpen(true)}
        style={framed}
        value={chosenLabel}
      />
      {datePicker.isDialog ? (
        isOpen && <datePicker.SystemDatePicker {...picker} />
      ) : (
        <DatePickerSheet {...picker} isVisible={isOpen} label={label} />
      )}
    </>
  );
}

import DateTimePicker from '@react-native-community/datetimepicker';
import {useState} from 'react';
import {useNewest} from '@/utils/useNewest';
import type {SystemDatePickerProps} from './types';

export function PhoneDatePicker({value, latest, language, ...reports}: SystemDatePickerProps) {
  const newest = useNewest(reports);
  // Given another function, Android's dialog would go back to the date that it started with.
  const [listeners] = useState(() => ({
    onValueChange: (_: unknown, date: Date) => newest.current.onPick(date),
    onDismiss: () => newest.current.onDismiss(),
  }));
  return (
    <DateTimePicker
      {...listeners}
      display="spinner"
      locale={language}
      maximumDate={latest}
      mode="date"
      themeVariant="light"
      value={value}
    />
  );
}

import DateTimePicker from '@react-native-community/datetimepicker';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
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
      style={styles.wheels}
      themeVariant="light"
      value={value}
    />
  );
}

/** iPhones give the wheels a width of their own, whatever room there is. */
const styles = StyleSheet.create({wheels: {alignSelf: 'center'}});

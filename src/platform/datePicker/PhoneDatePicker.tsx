import DateTimePicker from '@react-native-community/datetimepicker';
import type {SystemDatePickerProps} from './types';

export function PhoneDatePicker({
  value,
  latest,
  language,
  onPick,
  onDismiss,
}: SystemDatePickerProps) {
  return (
    <DateTimePicker
      display="spinner"
      locale={language}
      maximumDate={latest}
      mode="date"
      onDismiss={onDismiss}
      onValueChange={(_, date) => onPick(date)}
      themeVariant="light"
      value={value}
    />
  );
}

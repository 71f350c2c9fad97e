import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {hideFromRecordings, Text} from '@/components/common/Text';
import {Button} from '@/components/molecules/Button';
import type {TextKey} from '@/i18n/i18n';
import {datePicker} from '@/platform/datePicker';
import type {SystemDatePickerProps} from '@/platform/datePicker/types';
import {typography} from '@/theme/typography';
import {Dialog} from './Dialog';
import {Modal} from './modal/Modal';

interface DatePickerSheetProps extends SystemDatePickerProps {
  isVisible: boolean;
  label?: TextKey;
}

/** The sheet around the phone's date picker, on systems that show it without a dialog. */
export function DatePickerSheet({
  isVisible,
  label,
  value,
  latest,
  language,
  onPick,
  onDismiss,
}: DatePickerSheetProps) {
  const start = value > latest ? latest : value;
  const [date, setDate] = useState(start);
  const [wasVisible, setWasVisible] = useState(isVisible);
  if (isVisible !== wasVisible) {
    setWasVisible(isVisible);
    setDate(isVisible ? start : date);
  }

  return (
    <Modal displayName="DatePicker" isVisible={isVisible} onClose={onDismiss} withQueue={false}>
      <Dialog containerStyle={styles.dialog} hideClose>
        {label && (
          <Text accessibilityRole="header" style={styles.title}>
            {label}
          </Text>
        )}
        <View collapsable={false} ref={hideFromRecordings} style={styles.picker}>
          <datePicker.SystemDatePicker
            language={language}
            latest={latest}
            onDismiss={onDismiss}
            onPick={setDate}
            value={date}
          />
        </View>
        <View style={styles.buttons}>
          <Button
            mode="secondary"
            onPress={onDismiss}
            style={styles.button}
            triggerAnalytics={false}
          >
            cancel
          </Button>
          <Button onPress={() => onPick(date)} style={styles.button} triggerAnalytics={false}>
            done
          </Button>
        </View>
      </Dialog>
    </Modal>
  );
}

const styles = StyleSheet.create({
  dialog: {paddingTop: 24, paddingHorizontal: 24, gap: 16},
  title: {...typography.subtitle.DarkSemiBold, textAlign: 'center'},
  picker: {alignSelf: 'stretch'},
  buttons: {flexDirection: 'row', alignSelf: 'stretch', gap: 16},
  button: {flex: 1, minWidth: 0},
});

/*
 * A text field for one angle, found by its test id and drawn in transparent text. It keeps its own
 * text for display and passes each edit up along with its axis.
 */
import {useState} from 'react';
import {StyleSheet, TextInput} from 'react-native';
import {testId as toTestId} from '@/utils/testId';

export type Axis = 'pitch' | 'yaw' | 'roll';

interface AutomationMockInputProps {
  testId: string;
  onInputChange: (axis: Axis, text: string) => void;
  _key: Axis;
}

export function AutomationMockInput({testId, onInputChange, _key}: AutomationMockInputProps) {
  // Matches the '0' the controller starts with, so both agree before the first edit.
  const [text, setText] = useState('0');
  return (
    <TextInput
      accessible
      {...toTestId(testId)}
      onChangeText={newText => {
        setText(newText);
        onInputChange(_key, newText);
      }}
      style={styles.input}
      value={text}
    />
  );
}

const styles = StyleSheet.create({input: {flex: 1, color: 'transparent'}});

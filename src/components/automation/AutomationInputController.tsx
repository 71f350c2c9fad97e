/*
 * Offers three invisible text fields and an invisible submit text, through which test automation
 * sets the angles of the mock sensor. The fields report raw text, which is kept here per axis.
 * Nothing reaches the mock session until submit turns all three texts into whole degrees and sends
 * them together.
 */
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import {useStore} from '@/stores/useStore';
import {percentHeight} from '@/utils/sizeUtils';
import {AutomationMockInput, type Axis} from './AutomationMockInput';

/**
 * Pairs each angle with the ending of its field's test id; automation finds pitch under `x`, for
 * example.
 */
const AXES: readonly (readonly [Axis, string])[] = [
  ['pitch', 'x'],
  ['yaw', 'y'],
  ['roll', 'z'],
];

/** Takes angles for the sensor that stands in for a worn one. Nobody sees it but test automation. */
export function AutomationInputController({isForCalibration = false}) {
  const {mockSession} = useStore();
  const [angle, setAngle] = useState({pitch: '0', yaw: '0', roll: '0'});
  const getId = (end: string) =>
    `${isForCalibration ? 'calibration' : 'exercise'}_${automationIDs.automationInput}_${end}`;

  const submit = () =>
    mockSession.setAngle(
      {
        pitch: toDegrees(angle.pitch),
        yaw: toDegrees(angle.yaw),
        roll: toDegrees(angle.roll),
      },
      isForCalibration,
    );

  return (
    <View style={styles.row}>
      {AXES.map(([axis, end]) => (
        <AutomationMockInput
          _key={axis}
          key={axis}
          onInputChange={(key, text) => setAngle(current => ({...current, [key]: text}))}
          testId={getId(end)}
        />
      ))}
      <Text isNotTranslated onPress={submit} style={styles.submit} testID={getId('submit')}>
        Submit
      </Text>
    </View>
  );
}

/** Whole degrees. The minus may stand anywhere; a text without digits counts as 0. */
function toDegrees(text: string): number {
  // `parseInt` stops at the first character that is no digit, so "7.9" gives 7. An empty text
  // gives NaN, which `|| 0` turns into 0.
  const degrees = Number.parseInt(text.replace('-', ''), 10) || 0;
  // Subtracting from 0 keeps "-0" from becoming negative zero, which strict comparisons tell apart
  // from 0. "5-" becomes 0 - 5 = -5.
  return text.includes('-') ? 0 - degrees : degrees;
}

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    top: 0,
    flexDirection: 'row',
    width: '100%',
    height: percentHeight(0.1),
  },
  submit: {flex: 1, color: 'transparent'},
});

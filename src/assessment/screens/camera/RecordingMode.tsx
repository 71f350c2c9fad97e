import {useEffect, useState} from 'react';
import {Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {CircleProgressIndicator} from '@/components/common/CircleProgressIndicator';
import {colors} from '@/theme/colors';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

interface RecordingModeProps {
  onPlay: () => void;
  /** A recording runs. */
  isPlay: boolean;
  /** Seconds that have been recorded. */
  currentValue: number;
  /** Seconds that the recording takes. */
  exerciseDuration: number;
}

/** ms from bright to dim */
const PULSE_DURATION = 500;

/** The red button that stops the recording, in a ring that shows how much is done. */
export function RecordingMode({
  onPlay,
  isPlay,
  currentValue,
  exerciseDuration,
}: RecordingModeProps) {
  const [opacity] = useState(() => new Animated.Value(0.8));
  useEffect(() => {
    if (!isPlay) {
      opacity.setValue(1);
      return;
    }
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, {toValue, duration: PULSE_DURATION, useNativeDriver: true});
    const pulse = Animated.loop(Animated.sequence([fadeTo(0.5), fadeTo(1)]));
    pulse.start();
    return () => pulse.stop();
  }, [isPlay, opacity]);

  return (
    <View style={styles.place}>
      <CircleProgressIndicator
        backgroundColor={colors.slate_grey}
        counterBorder={5}
        counterSize={58}
        currentValue={currentValue}
        fillColor={colors.white}
        targetValue={exerciseDuration - 1}
      >
        <TouchableOpacity
          accessibilityLabel="Stop the recording"
          accessibilityRole="button"
          hitSlop={16}
          onPress={onPlay}
          testID={vexaAutomationIDs.vexaRecordingBtn}
        >
          <Animated.View style={[styles.button, {opacity}]} />
        </TouchableOpacity>
      </CircleProgressIndicator>
    </View>
  );
}

const styles = StyleSheet.create({
  place: {alignItems: 'center', marginTop: 16},
  button: {width: 36, height: 36, borderRadius: 18, backgroundColor: colors.red},
});

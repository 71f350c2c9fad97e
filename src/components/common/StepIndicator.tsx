import type {ReactNode} from 'react';
import {Animated, StyleSheet, View, type ViewStyle} from 'react-native';
import {progressStyles, type StepIndicatorStyle} from '@/constants/progressStyles';
import {useGlide} from '@/hooks/useGlide';

export type StepStatus = 'finished' | 'current' | 'unfinished';

interface StepIndicatorProps {
  stepCount: number;
  /** Counted from 0. */
  currentPosition: number;
  customStyles?: StepIndicatorStyle;
  /** What a step shows inside its dot. */
  renderStep?: (position: number, status: StepStatus) => ReactNode;
}

/** ms */
const MOVE_DURATION = 200;

/** One dot per step on a line that is drawn up to the current one. */
export function StepIndicator({
  stepCount,
  currentPosition,
  customStyles: look = progressStyles,
  renderStep,
}: StepIndicatorProps) {
  const share = stepCount > 1 ? currentPosition / (stepCount - 1) : 0;
  const reached = useGlide(share, {duration: MOVE_DURATION, useNativeDriver: false});
  const rowHeight = Math.max(look.stepIndicatorSize, look.currentStepIndicatorSize);
  const lineInset = {
    left: look.stepIndicatorSize / 2,
    right: look.stepIndicatorSize / 2,
    top: (rowHeight - look.separatorStrokeWidth) / 2,
    height: look.separatorStrokeWidth,
  };

  return (
    <View style={[styles.row, {height: rowHeight}]}>
      <View style={[styles.line, lineInset, {backgroundColor: look.separatorUnFinishedColor}]}>
        <Animated.View
          style={{
            height: '100%',
            width: reached.interpolate({inputRange: [0, 1], outputRange: ['0%', '100%']}),
            backgroundColor: look.separatorFinishedColor,
          }}
        />
      </View>
      {Array.from({length: stepCount}, (_, position) => {
        const status = stepStatus(position, currentPosition);
        return (
          // biome-ignore lint/suspicious/noArrayIndexKey: a step is its position
          <View key={position} style={[styles.step, stepLook(status, look)]}>
            {renderStep?.(position, status)}
          </View>
        );
      })}
    </View>
  );
}

function stepStatus(position: number, currentPosition: number): StepStatus {
  if (position === currentPosition) {
    return 'current';
  }
  return position < currentPosition ? 'finished' : 'unfinished';
}

function stepLook(status: StepStatus, look: StepIndicatorStyle): ViewStyle {
  const size = status === 'current' ? look.currentStepIndicatorSize : look.stepIndicatorSize;
  const dot = {width: size, height: size, borderRadius: size / 2};
  switch (status) {
    case 'current':
      return {
        ...dot,
        borderWidth: look.currentStepStrokeWidth,
        borderColor: look.stepStrokeCurrentColor,
        backgroundColor: look.stepIndicatorCurrentColor,
      };
    case 'finished':
      return {
        ...dot,
        borderWidth: look.stepStrokeWidth,
        borderColor: look.stepStrokeFinishedColor,
        backgroundColor: look.stepIndicatorFinishedColor,
      };
    case 'unfinished':
      return {
        ...dot,
        borderWidth: look.stepStrokeWidth,
        borderColor: look.stepStrokeUnFinishedColor,
        backgroundColor: look.stepIndicatorUnFinishedColor,
      };
  }
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  line: {position: 'absolute'},
  step: {alignItems: 'center', justifyContent: 'center', overflow: 'hidden'},
});

import type {ReactElement} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {automationIDs} from '@/constants/automationIDs';
import {BKG_SVG_TOP_MARGIN} from '@/constants/trainingConstants';

interface ExerciseInstructionBackgroundProps {
  svg: ReactElement;
  style?: StyleProp<ViewStyle>;
}

/** The picture behind a demonstration. */
export const ExerciseInstructionBackground = ({svg, style}: ExerciseInstructionBackgroundProps) => (
  <SvgView style={[styles.picture, style]} svg={svg} testID={automationIDs.instructionBkg} />
);

const styles = StyleSheet.create({
  picture: {position: 'absolute', width: '100%', marginTop: BKG_SVG_TOP_MARGIN},
});

import {StyleSheet, View} from 'react-native';
import {typography} from '@/theme/typography';
import type {AssessmentScreenConfig} from '../../configuration/assessmentConfig';
import {VexaScreenType} from '../../constants/vocabulary';
import {BottomCounter} from './BottomCounter';
import {RecordingMode} from './RecordingMode';
import {VexaContentSection} from './VexaContentSection';

interface ControlPanelProps {
  /** One of `VexaScreenType`. */
  mode: string;
  currentScreen: AssessmentScreenConfig;
  /** Seconds that are left of the screen. */
  counter: number;
  /** The button of a recording was tapped. */
  onPlay: () => void;
  /** A recording runs. */
  isPlay: boolean;
  /** Seconds that have been recorded. */
  currentValue: number;
  exerciseDuration: number;
}

/** What stands below the camera's picture while a set is filmed. */
export function ControlPanel({
  mode,
  currentScreen: {bottomContent, durationInSec},
  counter,
  ...recording
}: ControlPanelProps) {
  switch (mode) {
    case VexaScreenType.GENERAL:
      return (
        bottomContent && (
          <View style={styles.texts}>
            <VexaContentSection content={bottomContent} styleText={styles.text} />
          </View>
        )
      );
    case VexaScreenType.LOTTIE:
      return <BottomCounter current={counter} total={durationInSec} />;
    case VexaScreenType.RECORDING:
      return <RecordingMode {...recording} />;
    default:
      return null;
  }
}

const styles = StyleSheet.create({
  texts: {marginTop: 40},
  text: typography.title.WhiteSemiBold,
});

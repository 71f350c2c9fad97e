import type {ReactElement, Ref} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {
  type BarProgressHandle,
  BarProgressIndicator,
} from '@/components/common/BarProgressIndicator';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {MS_IN_SEC, SCREEN_WIDTH} from '@/constants/appConstants';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

interface TestInstructionControlsProps {
  ref?: Ref<BarProgressHandle>;
  testName: string;
  /** Seconds */
  demoDuration: number;
  isPlay: boolean;
  onPlay: () => void;
  onPause: () => void;
  onRestartInstructions: () => void;
  /** Asks for the instructions in words. */
  onToggleDialog: () => void;
  /** The progress bar is full. */
  onAnimFinished: () => void;
  onSkipDemo: () => void;
}

const ICON_SIZE = {width: 28, height: 28};

/** How far the demonstration is, and the buttons that steer it. */
export const TestInstructionControls = ({
  ref,
  testName,
  demoDuration,
  isPlay,
  onPlay,
  onPause,
  onRestartInstructions,
  onToggleDialog,
  onAnimFinished,
  onSkipDemo,
}: TestInstructionControlsProps) => (
  <View style={styles.panel}>
    <View style={styles.nameRow}>
      <Text
        isNotTranslated
        maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
        style={styles.name}
        testID={vexaAutomationIDs.vexaExerciseInstructionTitle}
      >
        {testName}
      </Text>
      <Control
        id={vexaAutomationIDs.vexaExerciseInstructionInfoBtn}
        label="Instructions in words"
        onPress={onToggleDialog}
        svg={<icons.IconInfo />}
      />
    </View>
    <BarProgressIndicator
      animateProgress={isPlay}
      containerStyle={styles.bar}
      onAnimationComplete={onAnimFinished}
      progressBarDuration={demoDuration * MS_IN_SEC}
      ref={ref}
      xValueOnStart={-SCREEN_WIDTH}
    />
    <View style={styles.controls}>
      <Control
        id={vexaAutomationIDs.vexaExerciseInstructionRestartBtn}
        label="Restart"
        onPress={onRestartInstructions}
        svg={<icons.IconRestart {...ICON_SIZE} />}
      />
      {isPlay ? (
        <Control
          id={vexaAutomationIDs.vexaExerciseInstructionPauseBtn}
          label="Pause"
          onPress={onPause}
          svg={<icons.IconPause {...ICON_SIZE} />}
        />
      ) : (
        <Control
          id={vexaAutomationIDs.vexaExerciseInstructionPlayBtn}
          label="Play"
          onPress={onPlay}
          svg={<icons.IconPlay {...ICON_SIZE} color={colors.blue_corp} />}
        />
      )}
    </View>
    <TouchableOpacity
      accessibilityRole="button"
      onPress={onSkipDemo}
      style={styles.skip}
      testID={vexaAutomationIDs.vexaExerciseInstructionSkipBtn}
    >
      <Text isNotTranslated style={typography.body_large.BlueSemiBold}>
        Skip instructions
      </Text>
    </TouchableOpacity>
  </View>
);

interface ControlProps {
  id: string;
  label: string;
  onPress: () => void;
  svg: ReactElement;
}

const Control = ({id, label, onPress, svg}: ControlProps) => (
  <TouchableOpacity
    accessibilityLabel={label}
    accessibilityRole="button"
    hitSlop={8}
    onPress={onPress}
    testID={id}
  >
    <SvgView svg={svg} />
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  panel: {paddingTop: 16, paddingBottom: 12, backgroundColor: colors.white},
  nameRow: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: 12,
    paddingHorizontal: 24,
  },
  name: {...typography.title.DarkSemiBold, flex: 1},
  bar: {height: 6, marginTop: 16},
  controls: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 40,
    marginTop: 16,
  },
  skip: {alignSelf: 'center', marginTop: 8, padding: 12},
});

import {StyleSheet, View} from 'react-native';
import {StepIndicator, type StepStatus} from '@/components/common/StepIndicator';
import {Text} from '@/components/common/Text';
import {typography} from '@/theme/typography';
import {stepIndicatorStyles} from '../../constants/stepIndicatorStyles';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {TestStepCurrent, TestStepFinished, TestStepUnfinished} from '../../drawings/icons';
import {TestInstructionComposedSvg} from './TestInstructionComposedSvg';

interface VexaStepIndicatorProps {
  numOfTests: number;
  currentTestIndex: number;
  /** Addresses, one for each test. */
  testInstructionSvgList: readonly (string | undefined)[];
}

const PLACEHOLDERS = {
  current: TestStepCurrent,
  finished: TestStepFinished,
  unfinished: TestStepUnfinished,
} satisfies Record<StepStatus, unknown>;

/** Which of the tests is on. */
export const VexaStepIndicator = ({
  numOfTests,
  currentTestIndex,
  testInstructionSvgList,
}: VexaStepIndicatorProps) => (
  <View style={styles.row}>
    <View style={styles.steps}>
      <StepIndicator
        currentPosition={currentTestIndex}
        customStyles={stepIndicatorStyles}
        renderStep={(position, status) => {
          const Placeholder = PLACEHOLDERS[status];
          return (
            <TestInstructionComposedSvg
              placeholder={<Placeholder height="100%" width="100%" />}
              stepComplete={status === 'finished'}
              svgUrl={testInstructionSvgList[position]}
            />
          );
        }}
        stepCount={numOfTests}
      />
    </View>
    <Text
      isNotTranslated
      style={typography.body_medium.GreyRegular}
      testID={vexaAutomationIDs.vexaStepIndicatorLabel}
    >
      (
      <Text isNotTranslated style={typography.body_medium.DarkSemiBold}>
        {String(currentTestIndex + 1)}
      </Text>
      {`/${numOfTests})`}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 24},
  steps: {flex: 1},
});

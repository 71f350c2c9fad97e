import {StyleSheet, View} from 'react-native';
import {VexaActionButton} from '@/components/common/VexaActionButton';

interface AssessmentContainerProps {
  /** All tests are done. */
  onFinish: () => void;
  onBackgroundColorChange: (color: string) => void;
  onAbort: () => void;
  /** Back from the instructions of the first test. */
  onTestInstructionBackPress: () => void;
}

/** Films the tests one after the other. */
export const AssessmentContainer = ({
  onFinish,
  onAbort,
  onTestInstructionBackPress,
}: AssessmentContainerProps) => (
  <View style={styles.page}>
    <VexaActionButton buttonText="Back" onPress={onTestInstructionBackPress} />
    <VexaActionButton buttonText="Exit" onPress={onAbort} />
    <VexaActionButton buttonText="Next" onPress={onFinish} />
  </View>
);

const styles = StyleSheet.create({page: {flex: 1, justifyContent: 'center'}});

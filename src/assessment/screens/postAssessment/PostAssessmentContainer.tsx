import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {VexaActionButton} from '@/components/common/VexaActionButton';

interface PostAssessmentContainerProps {
  /** The user has seen the results. */
  onFinish: () => void;
  /** There are no results. */
  onAbort: () => void;
  analyzingAssessmentScreenConfig: {title: string; subtitle: string};
  questionnaireData?: unknown;
  sameJoint?: 'yes' | 'no';
}

/** From the analysis to the results. */
export const PostAssessmentContainer = ({
  analyzingAssessmentScreenConfig: {title},
  onFinish,
  onAbort,
}: PostAssessmentContainerProps) => (
  <View style={styles.page}>
    <Text isNotTranslated>{title}</Text>
    <VexaActionButton buttonText="Exit" onPress={onAbort} />
    <VexaActionButton buttonText="Next" onPress={onFinish} />
  </View>
);

const styles = StyleSheet.create({page: {flex: 1, justifyContent: 'center'}});

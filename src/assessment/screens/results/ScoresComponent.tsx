import {useState} from 'react';
import {ActivityIndicator, ScrollView, StyleSheet, View} from 'react-native';
import {BOTTOM_BUTTON_ROOM} from '@/components/common/BottomButton';
import {useControlName} from '@/components/common/useControlName';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {colors} from '@/theme/colors';
import type {AssessmentResult} from '../../service/results';
import {AssessmentComparisonOptionsDialog} from './AssessmentComparisonOptionsDialog';
import {BodyPartMap} from './BodyPartMap';
import {ComparisonChoice} from './ComparisonChoice';
import {type ComparisonOption, reportComparison} from './comparison';
import {DimensionRow} from './DimensionRow';

interface ScoresComponentProps {
  data: AssessmentResult;
  /** Gets the part of the body whose findings the user wants to see. */
  onLabelPress: (bodyPart: string) => void;
  /** There is an earlier assessment to compare with. */
  isComparison: boolean;
  isLoading: boolean;
  assessmentOptions: readonly ComparisonOption[];
  assessmentOption: ComparisonOption | undefined;
  setAssessmentOption: (option: ComparisonOption) => void;
}

/** The tab with the scores: of each dimension, and of each part of the body. */
export function ScoresComponent({isLoading, ...scores}: ScoresComponentProps) {
  const loadingLabel = useControlName('loading');
  return isLoading ? (
    <View style={styles.loader}>
      <ActivityIndicator
        accessibilityLabel={loadingLabel}
        color={colors.green_shade1}
        size="large"
      />
    </View>
  ) : (
    <Scores {...scores} />
  );
}

function Scores({
  data,
  onLabelPress,
  isComparison,
  assessmentOptions,
  assessmentOption,
  setAssessmentOption,
}: Omit<ScoresComponentProps, 'isLoading'>) {
  const bottom = useBottomInset();
  const [isListOpen, setIsListOpen] = useState(false);

  const choose = (option: ComparisonOption) => {
    setIsListOpen(false);
    reportComparison(option);
    setAssessmentOption(option);
  };

  return (
    <ScrollView
      contentContainerStyle={[styles.content, {paddingBottom: BOTTOM_BUTTON_ROOM + bottom}]}
    >
      <View
        // Takes the taps that no control wants.
        onResponderRelease={() => setIsListOpen(false)}
        onStartShouldSetResponder={() => isListOpen}
        style={styles.content}
      >
        <DimensionRow dimensions={data.scores.dimensions} />
        <View style={styles.choice}>
          {isComparison && assessmentOption && assessmentOptions.length > 1 && (
            <ComparisonChoice
              isOpen={isListOpen}
              onPress={() => setIsListOpen(!isListOpen)}
              title={assessmentOption.title}
            />
          )}
          {isListOpen && (
            <AssessmentComparisonOptionsDialog
              onPress={choose}
              options={assessmentOptions}
              selected={assessmentOption}
            />
          )}
        </View>
        <BodyPartMap data={data} onLabelPress={onLabelPress} />
      </View>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  loader: {flex: 1, alignItems: 'center', justifyContent: 'center'},
  content: {flexGrow: 1},
  choice: {
    // Its list covers the body.
    zIndex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'flex-end',
    minHeight: 24,
    paddingHorizontal: 24,
  },
});

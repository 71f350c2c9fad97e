import {observer} from 'mobx-react-lite';
import {useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {BOTTOM_BUTTON_ROOM, BottomButton} from '@/components/common/BottomButton';
import {colors} from '@/theme/colors';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {VexaAnalyticEvents, VexaAnalyticScreens} from '../../analytics/vocabulary';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {IconRedo} from '../../drawings/icons';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import {AssessmentExitDialog} from '../dialogs';
import {AnalyzingSummaryTestList} from './AnalyzingSummaryTestList';
import {AssessmentSummaryHeader} from './AssessmentSummaryHeader';
import {AssessmentSummaryWarning} from './AssessmentSummaryWarning';

interface AnalysisSummaryScreenProps {
  /** On to the results. */
  onNext: () => void;
  /** Ends the assessment. */
  onAbort: () => void;
  /** Films the sets again that have failed. */
  onRedo: () => void;
  /** There are no results. */
  allSetsUnsuccessful: boolean;
}

/** Tells which sets could not be analysed, and offers to film them again. */
export const AnalysisSummaryScreen = observer(function AnalysisSummaryScreen({
  onNext,
  onAbort,
  onRedo,
  allSetsUnsuccessful,
}: AnalysisSummaryScreenProps) {
  const {assessmentSummaryArray} = useVexaRootStore().flowHandler.postAssessment;
  const [isExitDialogVisible, setIsExitDialogVisible] = useState(false);

  const skip = () => {
    VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_assessment_error_skipped_tapped);
    if (allSetsUnsuccessful) {
      setIsExitDialogVisible(true);
    } else {
      onNext();
    }
  };

  return (
    <View style={styles.page}>
      <FlatList
        contentContainerStyle={styles.list}
        data={assessmentSummaryArray}
        initialNumToRender={4}
        ItemSeparatorComponent={Separator}
        keyExtractor={({testKey}) => testKey}
        ListHeaderComponent={
          <>
            <AssessmentSummaryHeader onSkip={skip} />
            <AssessmentSummaryWarning allUnsuccessful={allSetsUnsuccessful} />
          </>
        }
        maxToRenderPerBatch={10}
        renderItem={({item: {isSkipped, testName, sets}}) => (
          <AnalyzingSummaryTestList isSkipped={isSkipped} sets={sets} testName={testName} />
        )}
        showsVerticalScrollIndicator={false}
        windowSize={8}
      />
      <BottomButton
        btnText="Redo unsuccessful sets"
        onPress={() => {
          VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_assessment_error_redo);
          onRedo();
        }}
        svg={<IconRedo />}
      />
      <AssessmentExitDialog
        isVisible={isExitDialogVisible}
        onClose={() => setIsExitDialogVisible(false)}
        onExit={() => {
          setIsExitDialogVisible(false);
          onAbort();
        }}
        screenName={VexaAnalyticScreens.errorAssessment}
      />
    </View>
  );
});

const Separator = () => (
  <View style={styles.separator} testID={vexaAutomationIDs.postAssessmentSummaryTestSeparator} />
);

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  list: {paddingBottom: BOTTOM_BUTTON_ROOM},
  separator: {height: 1, marginHorizontal: 24, backgroundColor: colors.athens_grey},
});

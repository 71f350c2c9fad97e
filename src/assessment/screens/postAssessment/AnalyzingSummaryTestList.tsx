import {useEffect, useEffectEvent} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {VexaAnalytics} from '../../analytics/VexaAnalytics';
import {AssessmentItemStatus, VexaAnalyticEvents} from '../../analytics/vocabulary';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {Status} from '../../constants/vocabulary';
import type {SetProgress, TestProgress} from '../../progress/testProgress';
import {AssessmentSummaryItem} from './AssessmentSummaryItem';

type AnalyzingSummaryTestListProps = Pick<TestProgress, 'isSkipped' | 'testName' | 'sets'>;

/** How the sets of one test went. */
export function AnalyzingSummaryTestList({
  isSkipped,
  testName,
  sets,
}: AnalyzingSummaryTestListProps) {
  const reportSets = useEffectEvent(() => {
    for (const [index, {side, cameraAspect, status}] of sets.entries()) {
      VexaAnalytics.sendEvent(VexaAnalyticEvents.znt_assessment_error, {
        test: testName,
        set_number: `(${index + 1}/${sets.length})`,
        side,
        camera_aspect: cameraAspect,
        status: isSkipped ? AssessmentItemStatus.SKIP : reportedStatus(status),
      });
    }
  });
  useEffect(() => reportSets(), []);

  return (
    <View style={styles.test}>
      <Text
        isNotTranslated
        style={styles.name}
        testID={vexaAutomationIDs.postAssessmentSummaryTestName}
      >
        {testName}
      </Text>
      <View style={styles.row}>
        <FlatList
          bounces={false}
          contentContainerStyle={styles.sets}
          data={sets}
          horizontal
          initialNumToRender={4}
          keyExtractor={({side, cameraAspect}) => `${testName}_${side}_${cameraAspect}`}
          maxToRenderPerBatch={10}
          renderItem={({item: {status, icon, skippedIcon}}) => (
            <AssessmentSummaryItem
              icon={isSkipped ? skippedIcon : icon}
              isSkipped={isSkipped}
              status={status}
            />
          )}
          showsHorizontalScrollIndicator={false}
        />
        {isSkipped && (
          <View style={styles.pill}>
            <Text
              isNotTranslated
              style={typography.body_small.GreyMedium}
              testID={vexaAutomationIDs.postAssessmentSummarySkippedText}
            >
              Skipped
            </Text>
          </View>
        )}
      </View>
    </View>
  );
}

/** Nothing for a set without a verdict. */
function reportedStatus(status: SetProgress['status']): AssessmentItemStatus | undefined {
  switch (status) {
    case Status.SUCCESSFUL:
      return AssessmentItemStatus.SUCCESS;
    case Status.FAILED:
      return AssessmentItemStatus.FAIL;
    default:
      return undefined;
  }
}

const styles = StyleSheet.create({
  test: {gap: 12, paddingVertical: 20},
  name: {...typography.body_small.DarkSemiBold, marginHorizontal: 24},
  row: {flexDirection: 'row', alignItems: 'center'},
  sets: {gap: 16, paddingHorizontal: 24},
  pill: {
    marginRight: 24,
    paddingVertical: 4,
    paddingHorizontal: 12,
    borderRadius: 12,
    backgroundColor: colors.light_grey2,
  },
});

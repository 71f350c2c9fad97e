import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {useMemo} from 'react';
import {InsightsAndScoresScreen, readAssessmentResult} from '@/assessment';
import {withStores} from '@/components/hocs/withStores';
import type {VEXAAssessmentStackParams} from '@/services/navigation/routes';
import {SafeFrame} from './SafeFrame';

/** The results of one past assessment. */
export const TeloriaAssessmentDetails = withStores(function TeloriaAssessmentDetails() {
  const navigation = useNavigation();
  const {item} = useRoute<RouteProp<VEXAAssessmentStackParams, 'Details'>>().params;
  const result = useMemo(() => readAssessmentResult(item), [item]);
  return (
    <SafeFrame style={{paddingTop: TOP_INSET}}>
      <InsightsAndScoresScreen
        onNext={() =>
          navigation.navigate('MyPlanStack', {
            screen: 'MyPlan',
            params: {fromScreen: 'AssessmentSummary'},
          })
        }
        scoringData={result}
      />
    </SafeFrame>
  );
});

const TOP_INSET = 22;
